namespace VYRShareLib;

/// <summary>The reason why the server is about to end the session.</summary>
[Message(2501, 522)]
public partial class SC_ErrorMessage : IPacket
{
    [Wire(1)] public eCommonResult errorCode { get; set; }
}
