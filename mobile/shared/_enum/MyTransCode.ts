/**
 * The codes that remote services answer with. App and server use `model/MyTransCode`, which has the texts that users read;
 * "M-09" and "M-10" mean something else there.
 */
export const MyTransCode = {
  Unknown: "M-99",
  NotNetWork: "M-98",
  Exception: "M-97",
  Throwable: "M-96",
  NotBeDeserialized: "M-95",
  未登录: "M-01",
  验证码错误: "M-02",
  调用路况接口异常: "M-03",
  调用路况接口错误: "M-04",
  我的路线保存失败: "M-05",
  我的分享路线保存失败: "M-06",
  我的评论保存失败: "M-07",
  经验值类型异常: "M-08",
  路况视频服务器关闭: "503",
  调用保险接口异常: "M-09",
  调用保险接口错误: "M-10",
} as const;
