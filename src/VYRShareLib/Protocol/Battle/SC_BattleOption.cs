/*
 * Pairs the option with a result code and names no request to release.
 */
namespace VYRShareLib;

/// <summary>The account's PK option.</summary>
[Message(5009, 149)]
public partial class SC_BattleOption : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public ePKOption pkOption;
}
