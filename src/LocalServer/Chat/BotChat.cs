using VYRShareLib;

namespace LocalServer;

/// <summary>Bots answer every whisper. Of those who hear a real player speak up, one greets back, and then not again for a while.</summary>
static class BotChat
{
    const double GreetsAgainAfter = 300;
    const float Earshot = 14;

    public static void Answer(BotPlayer botPlayer, SC_Chat line)
    {
        var self = botPlayer.Player;
        if (botPlayer.Card.Attitude == BotAttitude.Silent || self.Server.FindPlayer(line.charGuId) is not { BotPlayer: null } speaker)
            return;
        var isRefusing = botPlayer.Card.Attitude == BotAttitude.Refusing;
        if (line.type != eChatType.Whisper && (isRefusing || !Greets(self, speaker, line)))
            return;
        // The server knows nobody's language, so the answer goes by the letters of the line.
        var (refusal, greeting, support) = line.chat!.AsSpan().ContainsAnyInRange('가', '힣') ? ("지금은 바빠요.", $"반가워요, {line.charName}님!", "같이 갈게요!")
            : line.chat.AsSpan().ContainsAnyInRange('一', '鿿') ? ("我现在很忙。", $"幸会，{line.charName}！", "我跟你走！")
            : ("Not now, I am busy.", $"Well met, {line.charName}!", "I am with you!");
        var answer = isRefusing ? refusal : line.type == eChatType.Party ? support : Gestures.IsGesture(line.chat!) ? "/greet" : greeting;
        botPlayer.SendRequest(new CS_Chat { type = line.type, targetName = line.type == eChatType.Whisper ? line.charName : null, chat = answer }, BotPlayer.Thinks);
    }

    /// <summary>Zones send words only to real players, so those who stand near are told here, the nearest first.</summary>
    public static void Overhear(Player speaker, SC_Chat line)
    {
        if (speaker.BotPlayer is not null)
            return;
        var near = speaker.Zone.Players.Where(other => other.BotPlayer is not null && other.Actor.DistanceTo(speaker.Actor) < Earshot);
        foreach (var other in near.OrderBy(other => other.Actor.DistanceTo(speaker.Actor)))
            other.BotPlayer!.ReceiveMessage(line);
    }

    static bool Greets(Player self, Player speaker, SC_Chat line)
    {
        // In a siege nobody has a name.
        var isMeant = line.type is eChatType.Party or eChatType.Guild || (line.type == eChatType.Normal && line.targetName is null);
        // Whoever sits in the saddle leaves it to the next to return a gesture.
        var canAnswer = !Gestures.IsGesture(line.chat!) || Gestures.CanShow(self.Actor);
        var now = self.Server.Clock.Seconds;
        if (!isMeant || !canAnswer || (speaker.GreetedAt.TryGetValue(line.type, out var then) && now - then < GreetsAgainAfter))
            return false;
        speaker.GreetedAt[line.type] = now;
        return true;
    }
}

public sealed partial class Player
{
    /// <summary>When a bot last answered what this player said in a channel.</summary>
    internal Dictionary<eChatType, double> GreetedAt { get; } = [];
}
