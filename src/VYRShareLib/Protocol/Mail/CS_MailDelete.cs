/*
 * Requests to delete the mails with the listed ids; SC_MailDelete answers.
 */
namespace VYRShareLib;

[Message(3308, 392)]
public partial class CS_MailDelete : ZonePacket<CS_MailDelete>
{
    [Wire(1)] public List<long> deleteList = [];
}
