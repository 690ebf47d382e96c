import { Wheel } from "../../../../platform/kit/Wheel";
import * as DateUtil from "../util/DateUtil";
import { DateWrapper } from "../util/DateWrapper";
import { showWheels } from "./wheelSheet";

const firstYear = 1900;
const lastYear = 2099;

const numbers = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, i) => String(first + i).padStart(2, "0"));

interface Options {
  title: string;
  /** Where the wheels stand at first; today if left out. */
  date: Date | undefined;
  /** Offers to take the date away. */
  canClear: boolean;
  /** Gets the date that holds from now on. The back key calls nothing. */
  onClose: (date: Date | undefined) => void;
}

/** Chooses a day of the city's calendar on three wheels. */
export class DatePicker {
  private readonly options: Options;
  private readonly year: Wheel;
  private readonly month: Wheel;
  private readonly day: Wheel;

  constructor(options: Options) {
    this.options = options;
    const [year = 0, month = 0, day = 0] = DateUtil.format("yyyy-MM-dd", options.date ?? new Date())
      .split("-")
      .map(Number);
    const onRest = () => this.day.setTexts(this.days());
    this.year = new Wheel("年", numbers(firstYear, lastYear), year - firstYear, onRest);
    this.month = new Wheel("月", numbers(1, 12), month - 1, onRest);
    this.day = new Wheel("日", this.days(), day - 1);
  }

  /** Who cancels keeps his date; without one he gets today. */
  show() {
    const { title, date, canClear, onClose } = this.options;
    showWheels(title, [this.year, this.month, this.day], {
      onCancel: () => onClose(date ?? new Date()),
      onDone: () => onClose(this.chosen()),
      onClear: canClear ? () => onClose(undefined) : undefined,
    });
  }

  private chosen() {
    // The month may have changed a moment ago
    const day = Math.min(this.day.index + 1, this.days().length);
    return DateUtil.onDay(firstYear + this.year.index, this.month.index, day);
  }

  private days() {
    return numbers(1, new DateWrapper(firstYear + this.year.index, this.month.index, 1).daysInMonth());
  }
}
