import type { Handlers, Service } from "../mobile/shared/wire";
import type { Caller } from "./Caller";

/**
 * The server's side of a service: a function for each method, with the caller before the method's own arguments. What is
 * missing is refused by its name.
 *
 *     export default handlers(UserRemoteService, {
 *       // Whoever takes `user`, `account` or both refuses guests
 *       modifyUserCity({ user }, city) {
 *         user.city = city;
 *       },
 *       // Where the call names its user, by id or phone number, that is checked
 *       modifyUserName(caller, userId, name) {
 *         caller.userNamed(userId).userName = name;
 *       },
 *       getCurrentDate: () => toDayText(),
 *       // Methods with one name stand in a list, in the order of the service's table
 *       getAddrssInfo: [() => …, (_, city) => …],
 *       checkCode({ world }, phoneNo, code) {
 *         if (…) throw new WebTransException("M-02", "验证码输入错误，请重新输入!");
 *       },
 *     });
 */
export const handlers = <S extends Service>(service: S, methods: Partial<Handlers<S, Caller>>) => ({
  service,
  methods,
});
