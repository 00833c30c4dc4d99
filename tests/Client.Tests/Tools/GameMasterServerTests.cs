/*
 * Checks that the local server treats slash lines in chat as commands only for accounts listed in
 * the GameMasters option. Both tests fill that list before anyone enters, take a State tuple, send
 * the lines one by one and compare a fresh tuple at the end, so a line that altered the hero shows
 * up as a difference.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

public sealed class GameMasterServerTests : ServerTest
{
    [Fact]
    public void A_normal_account_cannot_use_game_master_commands()
    {
        // Listing a different account shows that Alice is judged by her own entry, not by an empty
        // list.
        Servers.Options.GameMasters.Add(AccountOf("Berta"));
        var alice = EnterZone("Alice");
        var questId = alice.Player.Character.Quests[0].questId;
        var before = State(alice);
        string[] lines =
        [
            "/tobegm", "/level 10", "/setgold 9", "/makeitem 1001 5", "/tp 70 0 110", "/zonemove 2", $"/compquest {questId}", $"/questcount {questId} 1",
            "/ticket 0 7", "/freeticket 0 7", "/power", "/checkstat", "/stat",
        ];
        foreach (var line in lines)
        {
            alice.Send(new CS_Chat { type = eChatType.Normal, chat = line });
            var heard = alice.Take<SC_Chat>();
            // Without rights a command is plain chat: it comes back with its type and text
            // unchanged, not with the "Refused: " prefix.
            Assert.Equal((eChatType.Normal, line), (heard.type, heard.chat));
            Pass(10);
        }
        Assert.Equal(before, State(alice));
        // This must run before the direct requests below, because their replies are of these same
        // message types.
        Assert.DoesNotContain(alice.Received, message => message is SC_GMCommand or SC_DbgStat or SC_DebugCharacterStat);

        Assert.Empty(alice.Ask<SC_CheatCharacterPosition>(new CS_CheatCharacterPosition()).positions);
        Assert.Empty(alice.Ask<SC_CheatAskSectionThreadInfo>(new CS_CheatAskSectionThreadInfo()).boundarySectionIndexList);
        Assert.Empty(alice.Ask<SC_DbgStat>(new CS_DbgStat()).statDict);
        Assert.Equal(eCommonResult.InvalidPacket, alice.Ask<SC_GMCommand>(new CS_GMCommand { command = eGMCmdType.MakeItem, value = 1001, value2 = 1 }).result);
        Assert.Equal(eCommonResult.InvalidTeleportQuest, alice.Ask<SC_QuestTeleport>(new CS_QuestTeleport { questId = questId, isCheat = true }).result);
    }

    [Fact]
    public void An_invalid_game_master_command_is_refused_and_not_sent_to_other_players()
    {
        Servers.Options.GameMasters.Add(AccountOf("Alice"));
        var alice = EnterZone("Alice");
        var berta = EnterZone("Berta");
        var before = State(alice);
        // The lines cover missing arguments, words for numbers, unknown ids and values out of
        // range, such as 70000, which exceeds the 16-bit limit of 65535.
        string[] lines =
        [
            "/", "/tobegm", "/notice", "/level", "/level 1", "/level 70000", "/level ten", "/setgold -1", "/makeitem 987654 1", "/makeitem 1001 0", "/makeitem 2111100 9999",
            "/tp 9999 0 9999", "/zonemove 9999", "/compquest 5", "/ticket 4 1", "/ticket 0 70000",
        ];
        foreach (var line in lines)
        {
            alice.Send(new CS_Chat { type = eChatType.Normal, chat = line });
            Assert.Equal($"Refused: {line}", alice.Take<SC_Chat>().chat);
        }
        Assert.Equal(before, State(alice));
        Assert.Empty(berta.Received.OfType<SC_Chat>());
    }

    static object State(ScriptedClient client)
    {
        // Value tuples compare element by element, even when boxed as object. Item 1001 is counted
        // because /makeitem would add it.
        var player = client.Player;
        var saved = client.Player.Character;
        return (saved.Info.level, saved.Info.gold, Goods.Count(player, 1001), client.Actor.Position, player.Session!.Destination, saved.Quests[0].progressCount,
            saved.Tickets.dungeonTicket, saved.Tickets.dungeonFreeTicket);
    }
}
