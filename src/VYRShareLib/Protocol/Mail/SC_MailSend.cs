namespace VYRShareLib;

/// <summary>The characters that did not get the mail, and the reasons.</summary>
[Message(3303, 387)]
public partial class SC_MailSend : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(5)] public List<string> failedCharNameList = [];
    [Wire(6)] public List<eCommonResult> failedResultList = [];
}
