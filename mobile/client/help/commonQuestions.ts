import { hotline, orgName } from "../core/MobileConstants";
import { type PictureName, pictureFile } from "../resources/picture";

interface Question {
  question: string;
  answer: string;
}

const steps = (...lines: string[]) => `<ol>${lines.map((line) => `<li>${line}</li>`).join("")}</ol>`;
const image = (name: PictureName, what: string) => `<img src="${pictureFile(name)}" alt="${what}">`;
const call = `<a href="tel:${hotline}">${hotline}</a>`;
const terminals = `<a href="/#HomePlace:SetupSearchTermialMapView">终端网点</a>`;

/** How the app is used. An answer without steps is a paragraph. Whoever changes a screen looks here, too. */
export const commonQuestions: readonly Question[] = [
  {
    question: `怎么注册${orgName}？`,
    answer:
      image("images/help/register.png", "应用打开以后的“注册”") +
      steps(
        "打开应用，点“注册”。",
        "填写手机号码，点“获取验证码”，再填写短信里的4位数字。",
        "设置6至12位的登录密码。",
        "登记您的车辆。驾驶证可以先跳过，以后再登记。",
      ),
  },
  {
    question: "收不到验证码怎么办？",
    answer:
      image("images/help/code.png", "验证码旁边的“获取验证码”") +
      steps(
        "看看手机号码有没有写错，手机有没有信号。",
        "一分钟以后，再点一次“获取验证码”。",
        `还是收不到，请拨打服务热线${call}。`,
      ),
  },
  {
    question: "忘记登录密码怎么办？",
    answer:
      image("images/help/password.png", "登录密码下方的“忘记密码”") +
      steps("在登录页面点“忘记密码”。", "填写手机号码和验证码，点“下一步”。", "填写新密码，点“重置密码”。"),
  },
  {
    question: "怎么登记或更换我的车辆？",
    answer:
      image("images/help/car.png", "“我”里的“车辆”") +
      steps("打开“我”，点“车辆”。", "填写车牌号码、车辆类型和识别代码的后六位，点“保存”。每年只可以更改一次。") +
      image("images/help/vehicle-code.png", "行驶证上的车辆识别代号") +
      "<p>识别代码印在行驶证上，位于品牌型号的下方。</p>",
  },
  {
    question: "怎么登记驾驶证？",
    answer:
      image("images/help/licence-file.png", "驾驶证副页上的档案编号") +
      steps(
        "打开“我”，点“驾驶证”。",
        "填写驾驶证号和档案编号，点“保存”。档案编号印在副页上，位于姓名的下方，共十二位。",
      ),
  },
  {
    question: "怎么修改登录密码？",
    answer: "<p>打开“我”，点最上面您的名字，再点“修改密码”。改好以后，请用新密码重新登录。</p>",
  },
  {
    question: "怎么添加银行卡？",
    answer: "<p>打开“我”，点“银行卡”，再点“添加”，填写银行卡号和开户人的身份证号。</p>",
  },
  {
    question: "怎么查询和办理违法？",
    answer:
      image("images/help/violation.png", "违法记录下方的“办理”") +
      steps(
        "在“服务”里打开“车辆违章”，点“违法查询”。",
        "点开一条记录，可以看违法位置和现场照片。",
        "点“办理”，核对驾驶证和银行卡，再点“下一步”缴款。",
      ),
  },
  {
    question: "办理违法要用谁的银行卡？",
    answer: "<p>办理电子眼违法，必须使用本人驾驶证名下的银行卡。</p>",
  },
  {
    question: "怎么删除银行卡？",
    answer: "<p>打开“我”，点“银行卡”，把这张卡向左滑，再点“删除”。</p>",
  },
  {
    question: "怎么设置提醒？",
    answer: "<p>不用设置。登记车辆和驾驶证以后，违法、限行和到期日期我们都会提醒您。</p>",
  },
  {
    question: "看过的提醒在哪里找？",
    answer: "<p>在“服务”里打开它所属的一项，例如“车辆违章”，往下拉就能看到更早的消息。</p>",
  },
  {
    question: "一个账户可以登记几辆车？",
    answer: "<p>可以登记一辆，请选您最常用的。其他车辆不用登记，也可以查询违法。</p>",
  },
  {
    question: "怎么查家人的车有没有违法？",
    answer: "<p>在“违法查询”里点右上角的“其它车辆”，填写车牌号码、车辆类型和识别代码的后六位。</p>",
  },
  {
    question: "哪些违法可以在手机上办理？",
    answer:
      "<ul><li>已经开出决定书的违法；</li><li>电子眼拍到的、有罚款的违法；</li><li>不罚款、只记分的违法，需要先实名验证。</li></ul>",
  },
  {
    question: "为什么有的违法不支持办理？",
    answer:
      "<p>刚缴过款的，银行可能还在确认：请勿重复缴纳，20分钟后再查询结果。其他的需要当面处理，请带上行驶证，到违法处理中心（书院路440号）办理，周一至周五8:30至17:30开放。</p>",
  },
  {
    question: "怎样成为实名用户？",
    answer: `<p>请带上本人身份证和银行卡，到Quenmark自助终端进行实名验证。地址请看${terminals}。</p>`,
  },
  {
    question: "怎么查驾驶证还剩几分？",
    answer: "<p>在“服务”里打开“驾驶证”，点“驾驶证信息”，就能看到剩余分值和清分日期。</p>",
  },
  {
    question: "电子眼拍到的违法，多久能查到？",
    answer: "<p>一般第二天就能查到。有新的记录，我们也会提醒您。</p>",
  },
  {
    question: "电子眼拍到的违法也记分吗？",
    answer: "<p>有的记分，有的不记，每条记录上都写着。办理以后，分数才记到驾驶证上。</p>",
  },
  {
    question: "收到了决定书，怎么缴款？",
    answer: steps(
      "在“服务”里打开“车辆违章”，点“决定书缴款”。",
      "填写决定书编号，它印在决定书右上方，共十五或十六位。",
      "填写驾驶证后4位，点“查询办理”。",
    ),
  },
  {
    question: "缴过的罚款在哪里看？",
    answer: "<p>打开“我”，点“交易记录”。每一笔都能点开看详情。</p>",
  },
  {
    question: "缴款以后需要发票怎么办？",
    answer: "<p>手机上不开发票。如需索取发票，请到柜台办理。</p>",
  },
  {
    question: "交易一直在确认中，要再缴一次吗？",
    answer: "<p>不用，请勿重复缴纳。过一会儿打开“我”里的“交易记录”，就能看到结果。</p>",
  },
  {
    question: "“路上”的颜色是什么意思？",
    answer:
      "<ul><li>绿色：畅通，每小时22公里以上；</li><li>黄色：缓慢，每小时15至22公里；</li><li>红色：拥堵，每小时不到15公里。</li></ul>",
  },
  {
    question: "“路上”的图标是什么意思？",
    answer: "<p>它们标出哪里有拥堵、施工或事故。点右下角的“显示”，可以选择地图上还显示什么。</p>",
  },
  {
    question: "怎么查今天限不限行？",
    answer: "<p>在“服务”里打开“限行管制”，就能看到您的车今天是否限行。要查别的日期或尾号，请点“路桥限行”。</p>",
  },
  {
    question: "怎么注销账户？",
    answer: `<p>请拨打服务热线${call}。注销以后，您的信息将被全部删除，请先办完还没有完成的交易。</p>`,
  },
  {
    question: "怎么更换登录的手机号码或驾驶证？",
    answer: steps(
      "更换号码：打开“我”，点最上面您的名字，再点“更换号码”。先验证原号码，再验证新号码。30天内最多更换一次，365天内最多三次。",
      "更换驾驶证：打开“我”，点“驾驶证”。录入以后只能修改一次；实名用户只能修改档案编号。",
    ),
  },
  {
    question: "挂车和教练车的违法也能查吗？",
    answer: "<p>能。在“违法查询”里点右上角的“其它车辆”，车辆类型选择“挂车”或“教练汽车”。</p>",
  },
];
