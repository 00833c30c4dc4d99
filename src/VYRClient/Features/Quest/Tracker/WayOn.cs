using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Leads to a quest in another land: to the gate, portal or waystone from which one gets there.</summary>
public static class WayOn
{
    const float ReadingSeconds = 12, AtGate = 12;
    const string Waystone = "Object_3005", Gate = "Object_Gate_", Person = "NPC_";

    static (MapUIData? Mark, int Zone) _told;

    /// <summary>The mark that the hero was sent to in this land. The map opens on it.</summary>
    public static MapUIData? Sought => _told.Zone == SceneLoader.Instance.enterZoneId ? _told.Mark : null;

    /// <summary>The hero stands there.</summary>
    public static bool IsReached => Sought is { } goal && ZonePlayer.OwnCharacter is { } hero && hero.Transform.Position.Distance2D(goal.Place) < AtGate;

    /// <summary>Whoever or whatever stands at the mark and leads on. To turn there belongs to the way.</summary>
    public static bool IsHost(ZoneCharacterControl? other) => other != null && Sought is { characterId: not 0 and var host } && other.GetCharacterAi().charId == host;

    /// <param name="onFoot">The way is part of the quest, and the player finds it himself.</param>
    /// <param name="mayWalk">The hero sets out at once.</param>
    public static void Tell(int zoneId, bool onFoot = false, bool mayWalk = true)
    {
        _told = (MarkTo(zoneId, onFoot), SceneLoader.Instance.enterZoneId);
        var isLed = !onFoot && mayWalk && _told.Mark is { } goal && MapWalk.To(goal, auto: true);
        Toast.Show(Localization.Format(TextFor(_told.Mark?.displayName, isLed), Localization.Get(ZoneUtil.GetZoneNameKey(zoneId)), Localization.Get(_told.Mark?.displayName)), ReadingSeconds);
    }

    /// <summary>The player turns to another quest, or leaves the land: when he comes back, this one may be done.</summary>
    public static void Forget() => _told = default;

    static string TextFor(string? mark, bool isLed) => mark switch
    {
        null => "Quest_OtherLand",
        _ when !isLed => "Quest_OtherLand_Find",
        Waystone => "Quest_OtherLand_Waystone",
        _ when mark.StartsWith(Person, StringComparison.Ordinal) => "Quest_OtherLand_Keeper",
        _ => mark.StartsWith(Gate, StringComparison.Ordinal) ? "Quest_OtherLand_Gate" : "Quest_OtherLand_Portal",
    };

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

        MapUIData? GateTo(int neighbour) => marks.Find(mark => mark.displayName == $"{Gate}{neighbour}");
        bool LeadsInto(MapUIData mark) => DataManager.Instance.GetCharacterStatData(mark.characterId)?.Interaction?.enterZone?.Contains(zoneId) == true;
    }
}
