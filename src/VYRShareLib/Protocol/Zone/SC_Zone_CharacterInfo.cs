/*
 * Answers CS_Zone_CharacterInfo, listing failed characters by number apart from the records, so
 * one reply can hold both.
 */
namespace VYRShareLib;

/// <summary>The full records of characters.</summary>
[Message(4064, 620)]
public partial class SC_Zone_CharacterInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<Character> CharList = [];
    [Wire(3)] public List<int> failedDetailCharList = [];
}
