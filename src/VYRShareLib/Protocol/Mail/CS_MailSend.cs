/*
 * Requests to send one mail to several characters; SC_MailSend lists the failures.
 */
namespace VYRShareLib;

[Message(3302, 386)]
public partial class CS_MailSend : ZonePacket<CS_MailSend>
{
    [Wire(1)] public List<string> receiverCharNameList = [];
    [Wire(2)] public string? title;
    [Wire(3)] public string? message;
}
