using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The walk to a mark of this land's map.</summary>
public static class MapWalk
{
    /// <summary>It ends so many metres before the mark. A gate is walked through; before people and portals others stand, who might answer.</summary>
    const float StopShort = 5, StopBeforeSomebody = 2;

    /// <returns>false when the hero stays where he is</returns>
    public static bool To(MapUIData row)
    {
        if (ZonePlayer.OwnCharacter is not { } hero)
            return false;
        var goal = row.Place;
        var way = goal - hero.GetCharacterAi().position with { Y = 0 };
        var stopShort = DataManager.Instance.GetCharacterStatData(row.characterId) switch
        {
            { IsNotPickable: true } => 0,
            { Npc.npcType: not eNPCType.None } => StopBeforeSomebody,
            _ => StopShort,
        };
        if (way != Vector3.Zero)
            goal -= Vector3.Normalize(way) * stopShort;
        return PathFindManager.Instance.GetNearest(SceneLoader.Instance.enterZoneId, goal, out var ground, hero.GetLocomotion().authBitBundle, true, StopShort)
            && ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, ground.clampedPosition, false);
    }
}
