import { agreement } from "./agreement";

let isAgreed = true;

export default {
  "The text can be read first": (update: () => void) => {
    const toggle = () => {
      isAgreed = !isAgreed;
      update();
    };
    return agreement("《法律声明》", isAgreed, toggle, () => {});
  },
};
