using VYRShareLib;

namespace LocalServer;

/// <summary>Lets bots answer whispers, and greet players who write in normal, party or guild chat.</summary>
static class BotChat
{
    const double GreetsAgainAfter = 300;
    const float HearingDistance = 14;

    public static void Answer(BotPlayer botPlayer, SC_Chat line)
    {
        var self = botPlayer.Player;
        if (botPlayer.Profile.Attitude == BotAttitude.Silent || self.Server.FindPlayer(line.charGuId) is not { BotPlayer: null } speaker)
            return;
        var isWhisper = line.type == eChatType.Whisper;
        var isRefusing = botPlayer.Profile.Attitude == BotAttitude.Refusing;
        var answers = isWhisper || (!isRefusing && TryClaimGreeting(self, speaker, line));
        if (!answers)
            return;
        var text = ChooseAnswer(line, isRefusing);
        botPlayer.SendRequest(new CS_Chat { type = line.type, targetName = isWhisper ? line.charName : null, chat = text }, BotPlayer.ReplySeconds);
    }

    static string ChooseAnswer(SC_Chat line, bool isRefusing)
    {
        var heard = line.chat!;
        // Guesses the speaker's language from the characters in the chat line.
        var isKorean = heard.AsSpan().ContainsAnyInRange('가', '힣');
        var isChinese = heard.AsSpan().ContainsAnyInRange('一', '鿿');
        var (refusal, greeting, support) = isKorean ? ("지금은 바빠요.", $"반가워요, {line.charName}님!", "같이 갈게요!")
            : isChinese ? ("我现在很忙。", $"幸会，{line.charName}！", "我跟你走！")
            : ("Not now, I am busy.", $"Well met, {line.charName}!", "I am with you!");
        return isRefusing ? refusal
            : line.type == eChatType.Party ? support
            : Gestures.IsGesture(heard) ? "/greet"
            : greeting;
    }

    /// <summary>Passes a chat line to the bots near the speaker, nearest first. <see cref="Zone.SendAround"/> reaches only real players.</summary>
    public static void Overhear(Player speaker, SC_Chat line)
    {
        if (speaker.BotPlayer is not null)
            return;
        var near = speaker.Zone.Players.Where(other => other.BotPlayer is not null && other.Actor.DistanceTo(speaker.Actor) < HearingDistance);
        foreach (var other in near.OrderBy(other => other.Actor.DistanceTo(speaker.Actor)))
            other.BotPlayer!.ReceiveMessage(line);
    }

    /// <summary>Marks the speaker as greeted in this channel. False if the bot should not greet him.</summary>
    static bool TryClaimGreeting(Player self, Player speaker, SC_Chat line)
    {
        // Greets in party and guild chat, and in normal chat unless the speaker is anonymous, which a targetName shows.
        var isMeant = line.type is eChatType.Party or eChatType.Guild || (line.type == eChatType.Normal && line.targetName is null);
        // Bots answer a gesture with a gesture, so they must be able to show one.
        var canAnswer = !Gestures.IsGesture(line.chat!) || Gestures.CanShow(self.Actor);
        var now = self.Server.Clock.Seconds;
        var wasGreeted = speaker.GreetedAt.TryGetValue(line.type, out var then) && now - then < GreetsAgainAfter;
        if (!isMeant || !canAnswer || wasGreeted)
            return false;
        speaker.GreetedAt[line.type] = now;
        return true;
    }
}

public sealed partial class Player
{
    /// <summary>When a bot last greeted this player in each channel, in seconds of the servers' clock.</summary>
    internal Dictionary<eChatType, double> GreetedAt { get; } = [];
}
