namespace VYRShareLib;

/// <summary>A finished task of the offer wall.</summary>
[WireRecord(402)]
public partial class finishInfos
{
    [Wire(1)] public int adIdx;
    [Wire(2)] public int errorCode;
    [Wire(3)] public int status;
}
