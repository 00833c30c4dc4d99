/*
 * The outcome of CS_MailDelete, with a list of mail ids.
 */
namespace VYRShareLib;

[Message(3309, 393)]
public partial class SC_MailDelete : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<long> deleteList = [];
}
