namespace VYRShareLib;

/// <summary>A chat line or result code.</summary>
[Message(2503, 524)]
public partial class SC_ContentsMessage : IPacket
{
    [Wire(1)] public string? msgByItem { get; set; } // text key, first argument and itemId, separated by bars
    [Wire(2)] public eCommonResult resultCode { get; set; }
}
