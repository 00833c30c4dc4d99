using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells how one comes to a quest in another land: by which mark on the map.</summary>
static class WayOn
{
    /// <summary>One reads it, and then looks for the mark.</summary>
    const float Seconds = 12;

    static (MapUIData? Mark, int Zone, float At) _told;

    public static void Tell(int zoneId)
    {
        var land = Localization.Get(ZoneUtil.GetZoneNameKey(zoneId));
        _told = (MarkTo(zoneId), SceneLoader.Instance.enterZoneId, Clock.Time);
        Toast.Show(_told.Mark is { } mark ? Localization.Format("Quest_OtherLand_Walk", land, Localization.Get(mark.displayName)) : Localization.Format("Quest_OtherLand", land), Seconds);
    }

    /// <summary>The mark that the player has just been told to find, for a map that opens now. It is given once.</summary>
    public static MapUIData? TakeMark()
    {
        var (mark, zone, at) = _told;
        _told = default;
        return zone == SceneLoader.Instance.enterZoneId && Clock.Time - at is >= 0 and < Seconds ? mark : null;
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
