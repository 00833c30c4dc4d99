/*
 * Takes chat requests from players and bots and delivers them by channel. Receive runs a game
 * master's slash commands and hands other lines to Say, which validates the line, finds its
 * readers, applies the throttle and only then builds and sends the message. Audiences decides who
 * reads a channel, except for normal chat, which goes to those nearby, and whispers, which go to
 * speaker and target.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sends each chat line to the players whom its channel reaches, the speaker included.</summary>
public sealed class Chat
{
    const int MaxLineLength = 100, MaxItems = 5;

    public Chat(GameServer server)
    {
        server.InZone<CS_Chat>(Receive);
        // Runs BotChat.Answer when a bot receives a chat line, which is how bots get to reply.
        server.BotPlayers.On<SC_Chat>(BotChat.Answer);
        RareFindAnnouncer.Register(server);
    }

    /// <summary>Functions by channel: each returns the readers of a speaker's line, including the speaker, or null if the speaker may not use the channel.</summary>
    public Dictionary<eChatType, Func<Player, IEnumerable<Player>?>> Audiences { get; } = new()
    {
        [eChatType.World] = Everyone,
        [eChatType.Trade] = Everyone,
    };

    static IEnumerable<Player> Everyone(Player speaker) => speaker.Server.PlayersOn(speaker.ServerGroupId);

    void Receive(Player player, CS_Chat request)
    {
        var line = request.chat ?? "";
        // A game master's slash line of over 100 characters is no command; it goes to Say, which
        // refuses it for its length. Slash lines of other players also go to Say, where "/dance"
        // can become a gesture.
        var isCommand = line.StartsWith('/') && line.Length <= MaxLineLength;
        if (isCommand && GameMasters.IsGameMaster(player))
        {
            Cheats.Execute(player, line);
            return;
        }
        var result = Say(player, request);
        // Only the speaker learns of a refusal. A successful line needs no reply, since the
        // speaker is among its readers.
        if (result != eCommonResult.Success)
            player.Send(new SC_Chat { result = result });
    }

    eCommonResult Say(Player player, CS_Chat request)
    {
        var limits = ServerTables.All.GetConfigConstatant();
        var server = player.Server;
        if (request.chat is not { Length: > 0 and <= MaxLineLength } || request.itemList.Count > MaxItems)
            return eCommonResult.InvalidArgument;
        // Channels other than world and trade have no minimum level.
        var neededLevel = request.type switch { eChatType.World => limits.chatLimitLevel, eChatType.Trade => limits.chatLimitLevel_Trade, _ => 0 };
        if (player.Actor.Ai.level < neededLevel)
            return eCommonResult.ChatLevelLimitUnder;

        // Null means either that the channel has no entry or that its function refused the
        // speaker. Normal chat and whispers may pass without readers, because they are delivered
        // differently below.
        var readers = Audiences.GetValueOrDefault(request.type)?.Invoke(player);
        if (readers is null && request.type is not (eChatType.Normal or eChatType.Whisper))
            return request.type == eChatType.Party ? eCommonResult.DontHaveParty : eCommonResult.InvalidArgument;
        var target = request.type == eChatType.Whisper ? server.FindPlayer(player.ServerGroupId, request.targetName) : null;
        if (request.type == eChatType.Whisper && (target is not { IsInWorld: true } || target == player))
            return eCommonResult.CannotFindUser;
        // Comes after the other checks because TryAddLine records the line: a line refused above
        // does not count towards a mute. Bots are exempt.
        var mayTalk = player.BotPlayer is not null || player.ChatThrottle.TryAddLine(server.Clock.Seconds, limits);
        if (!mayTalk)
            return eCommonResult.ChatCountLimitOver;

        // Runs after the length check, so the limit applies to the typed text and not to the
        // longer link that replaces it.
        var gesture = request.type == eChatType.Normal ? Gestures.LinkOf(player.Actor, request.chat) : null;
        var line = new SC_Chat
        {
            type = request.type,
            chat = gesture ?? request.chat,
            itemList = request.itemList,
            charName = player.Name,
            charGuId = player.Id,
            charId = player.Actor.Ai.charId,
            characterRank = server.Rankings.RankOf(player),
            isGM = GameMasters.IsGameMaster(player),
            // targetName also carries the anonymous name of a neutral speaker in a siege.
            targetName = target?.Name ?? player.Zone.Siege?.DisguiseOf(player.Actor, request),
        };
        if (request.type == eChatType.Normal)
        {
            // SendAround reaches only real players, so Overhear passes the same line to nearby
            // bots.
            player.Zone.SendAround(player.Actor, line);
            BotChat.Overhear(player, line);
        }
        else
        {
            // readers is null for a whisper.
            readers ??= [player, target!];
            foreach (var reader in readers.Where(static reader => reader.IsInWorld))
                reader.Send(line);
        }
        return eCommonResult.Success;
    }
}
