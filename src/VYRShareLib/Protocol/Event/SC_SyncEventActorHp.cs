/*
 * Answers CS_SyncEventActorHp with a result and a dictionary from characterId to HP.
 */
namespace VYRShareLib;

/// <summary>HP by characterId.</summary>
[Message(6103, 516)]
public partial class SC_SyncEventActorHp : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Dictionary<int, int> charIdHPDict = [];
}
