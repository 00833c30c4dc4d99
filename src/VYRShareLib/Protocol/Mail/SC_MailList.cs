/*
 * Answers CS_MailList, which has no fields, with the mail headers.
 */
namespace VYRShareLib;

[Message(3301, 385)]
public partial class SC_MailList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<MailHeader> mailHeaderList = [];
}
