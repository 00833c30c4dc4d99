/*
 * Answers CS_Character_Delete_Cancel and unlocks its id 6014 on arrival, whatever the result, so
 * that the request can be sent again.
 */
namespace VYRShareLib;

/// <summary>The character whose deletion was cancelled.</summary>
[Message(6015, 349, Releases = 6014)]
public partial class SC_Character_Delete_Cancel : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eCharState state;
    [Wire(6)] public UserCharacter userCharacter = new();
}
