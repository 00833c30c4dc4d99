namespace VYRShareLib;

/// <summary>The manor after its tax was paid out.</summary>
[Message(11041, 159)]
public partial class SC_Manor_Tax_Divide : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int manorId;
    [Wire(3)] public Manor manorInfo = new();
}
