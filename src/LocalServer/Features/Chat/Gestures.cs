using VYRShareLib;

namespace LocalServer;

/// <summary>Turns chat lines such as "/dance" or "*dance*" into gestures.</summary>
static class Gestures
{
    /// <summary>Gestures by their names in all of the game's languages.</summary>
    static readonly Dictionary<string, string> ByWord = new(StringComparer.OrdinalIgnoreCase)
    {
        ["greet"] = "Greet", ["인사"] = "Greet", ["打招呼"] = "Greet",
        ["bow"] = "Bow", ["절"] = "Bow", ["鞠躬"] = "Bow",
        ["happy"] = "Happy", ["기쁨"] = "Happy", ["开心"] = "Happy",
        ["angry"] = "Angry", ["화남"] = "Angry", ["生气"] = "Angry",
        ["sad"] = "Sad", ["슬픔"] = "Sad", ["伤心"] = "Sad",
        ["dance"] = "Dance", ["춤"] = "Dance", ["跳舞"] = "Dance",
        ["provoke"] = "Provoke", ["도발"] = "Provoke", ["挑衅"] = "Provoke",
        ["charge"] = "Charge", ["돌격"] = "Charge", ["冲锋"] = "Charge",
        ["nod"] = "Affirm", ["끄덕임"] = "Affirm", ["点头"] = "Affirm",
        ["shake"] = "Denial", ["도리질"] = "Denial", ["摇头"] = "Denial",
    };

    /// <summary>Whether a gesture would be visible: not while mounted, flying, gathering or dead.</summary>
    public static bool CanShow(Actor actor) => actor is { IsDead: false, State: eCharacterState.Alive or eCharacterState.Battle };

    /// <summary>Returns the chat link that makes clients play a gesture. Null if the line stays normal text.</summary>
    public static string? LinkOf(Actor speaker, string line)
    {
        if (!CanShow(speaker))
            return null;
        var word = line is ['/', .. var typed] ? typed
            : line is ['*', .. var phrase, '*'] ? phrase
            : "";
        return ByWord.GetValueOrDefault(word) is { } gesture ? $"[i][url=Social:{speaker.Id},{gesture}]{gesture}[/url][/i]" : null;
    }

    public static bool IsGesture(string line) => line.Contains("[url=Social:", StringComparison.Ordinal);
}
