using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells how one comes to a quest in another land: by which mark on the map.</summary>
public static class WayOn
{
    const float ReadingSeconds = 12;

    /// <summary>So long the map opens on the mark, and no longer on the hero.</summary>
    const float LookingSeconds = 60;

    const string Waystone = "Object_3005";

    static (MapUIData? Mark, int Zone, float At) _told;
    static bool _isFound;

    /// <summary>The mark that the player was told to find in this land.</summary>
    public static MapUIData? Sought => _told.Zone == SceneLoader.Instance.enterZoneId ? _told.Mark : null;

    /// <param name="onFoot">The way is part of the quest.</param>
    public static void Tell(int zoneId, bool onFoot = false)
    {
        var land = Localization.Get(ZoneUtil.GetZoneNameKey(zoneId));
        (_told, _isFound) = ((MarkTo(zoneId, onFoot), SceneLoader.Instance.enterZoneId, Clock.Time), false);
        Toast.Show(_told.Mark is { displayName: var name } ? Localization.Format(name == Waystone ? "Quest_OtherLand_Waystone" : "Quest_OtherLand_Walk", land, Localization.Get(name))
            : Localization.Format("Quest_OtherLand", land), ReadingSeconds);
    }

    /// <summary>The mark for a map that opens now. It is given once.</summary>
    public static MapUIData? TakeMark()
    {
        if (_isFound || Clock.Time - _told.At is < 0 or > LookingSeconds)
            return null;
        _isFound = true;
        return Sought;
    }

    /// <summary>The hero leaves the land: when he comes back, the quest may be done.</summary>
    public static void Forget() => _told = default;

    /// <summary>The portal into it, the gate of a neighbour, or the waystone, which sends far and for nothing. On foot one takes the gate that leads there: the lands lie in a row, as they are numbered.</summary>
    static MapUIData? MarkTo(int zoneId, bool onFoot)
    {
        var here = SceneLoader.Instance.enterZoneId;
        if (DataManager.Instance.loaderMapUI is not { _mapSpawnData: { } maps } || !maps.TryGetValue(here, out var marks))
            return null;
        if (marks.Find(LeadsInto) is { } portal)
            return portal;
        if (!onFoot && GateTo(zoneId) is null && marks.Find(static mark => mark.displayName == Waystone) is { } waystone)
            return waystone;
        var land = maps.FirstOrDefault(map => map.Value.Exists(LeadsInto)).Key is not 0 and var other ? other : zoneId;
        for (; land != here; land += Math.Sign(here - land))
        {
            if (GateTo(land) is { } gate)
                return gate;
        }
        return null;

        MapUIData? GateTo(int neighbour) => marks.Find(mark => mark.displayName == $"Object_Gate_{neighbour}");
        bool LeadsInto(MapUIData mark) => DataManager.Instance.GetCharacterStatData(mark.characterId)?.Interaction?.enterZone?.Contains(zoneId) == true;
    }
}
