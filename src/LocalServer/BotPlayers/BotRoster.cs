/*
 * Lists the bots as fixed profiles, which BotPlayers.MoveIn adds once to each server group, and
 * answers whether a name belongs to one of them.
 */
namespace LocalServer;

/// <summary>The bots that are added to every server group. Players cannot take their names.</summary>
public static class BotRoster
{
    const int Starhollow = 1, Dewmeadow = 2, Shadewood = 3;
    /// <summary>
    /// Spawner ids count within their zone, which is why Fountain and Camp can both be 1.
    /// </summary>
    const int Fountain = 1, EastGate = 2, Waystone = 4, Camp = 1;

    /// <summary>
    /// The name is part of the account's key, so it must be unique, and a renamed bot starts with a
    /// new account. Level, hair, gear and mount are used only when the character is first made;
    /// changing them here does not alter a saved bot. Home, attitude and IsPlaying are taken from
    /// here each time.
    /// </summary>
    public static IReadOnlyList<BotProfile> Profiles { get; } =
    [
        new("Aldric", 1, 24, Starhollow, Fountain) { StyleId = Hair(1, 2), Gear = [2111300, 3021300] },
        new("Brenna", 2, 12, Starhollow, Fountain) { StyleId = Hair(2, 3), Gear = [2121200, 3022200] },
        new("Corwin", 3, 8, Starhollow, Fountain) { StyleId = Hair(1, 4), Gear = [2021100, 3023100] },
        new("Dalia", 4, 31, Starhollow, Fountain) { StyleId = Hair(3, 5), Gear = [1021400, 3024400] },
        new("Edda", 2, 21, Starhollow, Fountain) { StyleId = Hair(3, 1), Gear = [2121300, 3022300], Attitude = BotAttitude.Refusing },
        new("Fenwick", 1, 5, Starhollow, Fountain) { StyleId = Hair(2, 4), Gear = [1011100, 3021100], Attitude = BotAttitude.Silent },
        new("Garrick", 1, 35, Starhollow, EastGate) { StyleId = Hair(3, 1), Gear = [2011400, 3021400], MountId = 1702 },
        new("Hana", 4, 15, Starhollow, Waystone) { StyleId = Hair(1, 3), Gear = [1021200, 3024200] },
        new("Ivor", 3, 27, Starhollow, Waystone) { StyleId = Hair(2, 2), Gear = [2021300, 3023300] },
        new("Juniper", 3, 4, Dewmeadow, Camp) { StyleId = Hair(3, 3), Gear = [2021100, 3023100] },
        new("Kael", 1, 9, Dewmeadow, Camp) { StyleId = Hair(1, 5), Gear = [2111100, 3021100] },
        new("Liora", 4, 18, Shadewood, Camp) { StyleId = Hair(2, 1), Gear = [1021200, 3024200] },
        new("Maren", 2, 29, Starhollow, Fountain) { StyleId = Hair(1, 2), Gear = [2121300, 3022300], IsPlaying = false },
    ];

    public static bool Has(string name) => Profiles.Any(profile => string.Equals(profile.Name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// The colour takes the lowest five bits, so it must stay below 32, and the cut at most 7 to
    /// fit a byte. Hair(3, 5) gives 101.
    /// </summary>
    static byte Hair(int cut, int colour) => (byte)(cut * 32 + colour);
}
