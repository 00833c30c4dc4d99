/*
 * Feeds chat lines into a running client with a local server and checks what is stored, shown or
 * animated. Apart from the line-wrapping test, which calls ChatLineSplitter directly, the tests
 * log in with EnterAlone. Lines then arrive through ChatManager, as an SC_Chat packet, or from a
 * bot on the stage. Seconds lets game time pass so that sent lines can make the trip to the server
 * and back. The results are read from GetChatListData, which gives null while a chat type has no
 * lines.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ChatTests : HudGame
{
    static ChatManager Chat => ChatManager.Instance;

    /// <summary>
    /// The fixed seed yields the same 1000 lines in each run, built from 1 to 23 fragments that
    /// could form tags once joined.
    /// </summary>
    [Fact]
    public void Chat_text_typed_by_players_never_becomes_markup()
    {
        EnterAlone();
        string[] pieces = ["[", "]", "[-]", "ff", "0000", "url", "=", "u", "i", "s", "/", "\n", "\\n", "Item:0,1", "x", "#{0}", "[ff[-]0000]", "[u\nrl="];
        var random = new Random(7);
        for (var i = 0; i < 1000; i++)
        {
            var typed = string.Concat(random.GetItems(pieces, random.Next(1, 24)));
            Chat.ReceiveMsgbyType(new SC_Chat { type = eChatType.World, charName = "Mallory", chat = typed });
            // The added "]" would close a tag left open at the end of a line: "a[-" would become
            // "a[-]" and be stripped to "a". Equality therefore shows that a line holds no tag and
            // can't form one with the text after it.
            Assert.All(Chat.GetChatListData(eChatType.World) ?? [], line => Assert.Equal(line.chat, Markup.Strip(line.chat + "]")[..^1]));
        }
        // The list is capped at 50 lines, so it stays at that count after 1000 messages.
        Assert.Equal(50, Chat.GetChatListData(eChatType.World)!.Count);
    }

    [Theory]
    [InlineData(eChatType.Trade)]
    [InlineData(eChatType.Whisper)]
    [InlineData(eChatType.System)]
    [InlineData(eChatType.CMS)]
    public void Numbers_in_brackets_stay_in_a_chat_line_but_colours_do_not(eChatType type)
    {
        EnterAlone();
        Receive(new SC_Chat { type = type, charName = "Mallory", targetName = Player.Name, chat = "[ff0000]bow[-] [500], shield [150000]" });
        // [150000] has six digits and could pass for a colour just like [ff0000], yet must stay
        // readable. Zero-width spaces are removed because they would spoil the comparison, and
        // only the end is compared because other text may come first.
        Assert.EndsWith("bow [500], shield [150000]", Markup.Strip(Chat.GetChatListData(type)![^1].BuildText).Replace($"{TextParser.ZeroWidthSpace}", ""), StringComparison.Ordinal);
    }

    [Fact]
    public void A_gesture_sent_in_the_chat_animates_only_the_speaker()
    {
        EnterAlone();
        var mallory = Stage.Bot("Mallory").Player.Actor;
        Seconds(4, 0.1f);
        // Idle characters fidget at random, so both idle clips count as one.
        static string Pose(ZoneCharacterControl who)
        {
            var clip = who.Object.GetInChildren<ModelController>(true)!.comAnimator!.CurrentClip!.Name;
            return clip == "idle" ? "wait" : clip;
        }
        var mine = Pose(Me);
        var hers = Pose(Shown(mallory));
        Stage.BotSays("Mallory", TextParser.ToSocialURL(Player.Actor.Id, eSocialActionType.Dance));
        Seconds(0.6f, 0.1f);
        // The link names the player's actor but Mallory sent it, so neither of the two may move.
        // The second link carries her own id and must change her pose.
        Assert.Equal((mine, hers), (Pose(Me), Pose(Shown(mallory))));
        Stage.BotSays("Mallory", TextParser.ToSocialURL(mallory.Id, eSocialActionType.Dance));
        Seconds(0.6f, 0.1f);
        Assert.NotEqual(hers, Pose(Shown(mallory)));
        Assert.Null(Chat.GetChatListData(eChatType.Normal));
    }

    /// <summary>A bot nearby answers the gesture with a greeting.</summary>
    [Theory]
    [InlineData("/dance")]
    [InlineData("*춤*")]
    public void A_gesture_command_plays_its_animation_instead_of_a_chat_line(string line)
    {
        EnterAlone();
        var neighbour = Stage.Bot("Brenna").Player.Actor;
        Seconds(4, 0.1f);
        List<string> mine = [], hers = [];
        Chat.SendChat(line, eChatType.Normal, "", items: null);
        // Samples the clips every 0.1 s for 5 s, because a single look at the end could miss a
        // short animation.
        for (var moment = 0; moment < 50; moment++)
        {
            Seconds(0.1f, 0.1f);
            mine.Add(Clip(Me));
            hers.Add(Clip(Shown(neighbour)));
        }
        Assert.Contains("dance", mine);
        // "action" is the animation clip with which the bot greets.
        Assert.Contains("action", hers);
        Assert.Null(Chat.GetChatListData(eChatType.Normal));
        // "/dancer" merely begins like the command, so it must go out as an ordinary line. It is
        // the only one in the list, as the gesture left none.
        Chat.SendChat("/dancer", eChatType.Normal, "", items: null);
        Seconds(1, 0.1f);
        Assert.EndsWith("/dancer", Assert.Single(Chat.GetChatListData(eChatType.Normal)!).chat, StringComparison.Ordinal);

        static string Clip(ZoneCharacterControl who) => who.Object.GetInChildren<ModelController>(true)!.comAnimator!.CurrentClip!.Name;
    }

    [Fact]
    public void A_mounted_bot_does_not_answer_a_gesture()
    {
        EnterAlone();
        var rider = Stage.Bot("Brenna").Player.Actor;
        Seconds(4, 0.1f);
        Stage.Run(() => rider.State = eCharacterState.Ride);
        Chat.SendChat("/dance", eChatType.Normal, "", items: null);
        Seconds(5, 0.1f);
        Assert.Null(Chat.GetChatListData(eChatType.Normal));
    }

    [Fact]
    public void The_server_echoes_chat_lines_and_links_but_drops_a_flood_of_lines()
    {
        EnterAlone();
        Chat.SendURLChat(Potion, TextParser.eParserType.Item);
        for (var i = 0; i < 6; i++)
            Chat.SendChat($"line {i}", eChatType.Normal, "", items: null);
        Seconds(1, 0.1f);
        var lines = Chat.GetChatListData(eChatType.Normal)!;
        Assert.Contains($"[url=ItemEnchant:{Potion},", lines[0].chat, StringComparison.Ordinal);
        Assert.Equal("line 3", lines[^1].chat);
    }

    [Fact]
    public void An_extremely_long_chat_line_does_not_stall_the_client()
    {
        EnterAlone();
        // Measures real time, not game time. The million characters are split into many list
        // entries, which is why a single message fills the list to its cap of 50.
        var since = System.Diagnostics.Stopwatch.StartNew();
        Receive(new SC_Chat { type = eChatType.World, charName = "Mallory", chat = new string('x', 1_000_000) });
        Assert.InRange(since.Elapsed.TotalSeconds, 0, 5);
        Assert.Equal(50, Chat.GetChatListData(eChatType.World)!.Count);
    }

    /// <summary>
    /// The measuring function returns 1 for whatever it is given, and the limit is 5. Tags take no
    /// width, and those open at a break are closed and opened again on the next line. A final full
    /// stop or a bracketed "[+7]" may overhang instead of being split off. The head narrows just
    /// the first line: "N: " takes 3 of 5, leaving "ab", and is not part of the result.
    /// </summary>
    [Theory]
    [InlineData("abcdefg", "", "abcde|fg")]
    [InlineData("ab cdef", "", "ab cd|ef")]
    [InlineData("abcde fg", "", "abcde| fg")]
    [InlineData("ab [ff0000]cdef[-]", "", "ab [ff0000]cd[-]|[ff0000]ef[-]")]
    [InlineData("가나 다라마바", "", "가나 다라|마바")]
    [InlineData("abcde.", "", "abcde.")]
    [InlineData("abcd[+7]", "", "abcd[+7]")]
    [InlineData("N: abcd", "N: ", "ab|cd")]
    [InlineData("[ff0000][url=x]abcdef[/url][-]", "", "[ff0000][url=x]abcde[/url][-]|[ff0000][url=x]f[/url][-]")]
    public void Chat_lines_wrap_at_the_given_width(string text, string head, string expected) =>
        Assert.Equal(expected, string.Join('|', ChatLineSplitter.SplitString(text, head, _ => 1, 5)));
}
