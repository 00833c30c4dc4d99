/*
 * Tells whether CS_StatGrowPoint_Reset succeeded, without sending any stat levels.
 */
namespace VYRShareLib;

[Message(13203, 510)]
public partial class SC_StatGrowPoint_Reset : IPacket
{
    [Wire(1)] public eCommonResult result;
}
