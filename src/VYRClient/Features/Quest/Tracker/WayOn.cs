using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells how one comes to a quest in another land: by which mark on the map.</summary>
static class WayOn
{
    /// <summary>One reads it, and then looks for the mark.</summary>
    public const float Seconds = 12;

    public static string? Describe(int zoneId)
    {
        var land = Localization.Get(ZoneUtil.GetZoneNameKey(zoneId));
        return MarkTo(zoneId) is { } mark ? Localization.Format("Quest_OtherLand_Walk", land, Localization.Get(mark.displayName)) : Localization.Format("Quest_OtherLand", land);
    }

    /// <summary>The portal into it, or the gate of this land that leads there. The lands lie in a row, as they are numbered.</summary>
    static MapUIData? MarkTo(int zoneId)
    {
        var here = SceneLoader.Instance.enterZoneId;
        if (DataManager.Instance.loaderMapUI is not { _mapSpawnData: { } maps } || !maps.TryGetValue(here, out var marks))
            return null;
        if (marks.Find(LeadsInto) is { } portal)
            return portal;
        var land = maps.FirstOrDefault(map => map.Value.Exists(LeadsInto)).Key is not 0 and var other ? other : zoneId;
        for (; land != here; land += Math.Sign(here - land))
        {
            if (marks.Find(mark => mark.displayName == $"Object_Gate_{land}") is { } gate)
                return gate;
        }
        return null;

        bool LeadsInto(MapUIData mark) => DataManager.Instance.GetCharacterStatData(mark.characterId)?.Interaction?.enterZone?.Contains(zoneId) == true;
    }
}
