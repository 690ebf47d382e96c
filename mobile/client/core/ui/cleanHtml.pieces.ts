import "../../resources/kit/article.css";
import { html } from "lit-html";
import { picture } from "../../resources/picture";
import { cleanHtml } from "./cleanHtml";

const article = `
  <p>早上的滨江东路，往东的车排长队，往西的路却空着。从现在起，中间的车道早高峰改为<b>由西向东</b>行驶。</p>
  <h3>什么时候，哪一段</h3>
  <ul><li>时间：每日7:00至9:00</li><li>路段：滨江东路云桥路口至滨江东路书院路口</li></ul>
  <img src="/${picture("images/2.0/scene.png")}" alt="滨江东路">
  <p style="color: red">请看车道上方的箭头：绿色箭头可以走，红色叉号不能走。<script>alert("限行")</script></p>
  <p>每天的最新安排请看<a href="/#XxgzPlace:SetupQueryLimitByAreaView">施工管制</a>。</p>`;

export default {
  "An article from the server": () => html`
    <div class="ui-article ui-pad" style="background: var(--c-card)">${cleanHtml(article)}</div>`,
};
