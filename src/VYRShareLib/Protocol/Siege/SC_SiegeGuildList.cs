/*
 * Maps a castle id to the teams that fight there, and names the character holding the crown.
 */
namespace VYRShareLib;

/// <summary>The siege teams by castle.</summary>
[Message(11057, 479)]
public partial class SC_SiegeGuildList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long crownOwnerCharId;
    [Wire(3)] public Dictionary<int, List<SiegeWarTeam>> siegeEnterGuildListDic = [];
}
