/*
 * Writes chat links with TextParser, cuts out their addresses with AddressOf and reads them back
 * with the matching From methods. Malformed addresses, macros and the detection of alphabets are
 * checked as well. The last test turns to the strip above the chat and its fading.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TextParserTests : HudGame
{
    /// <summary>
    /// Takes what stands between the first "[url=" and the next "]", such as
    /// "Position:2,1.5,0,-3.25". Throws if the text has no link.
    /// </summary>
    static string AddressOf(string link) => link.Split("[url=")[1].Split(']')[0];

    [Fact]
    public void Chat_links_are_written_the_same_in_every_culture()
    {
        EnterAlone();
        var before = CultureInfo.CurrentCulture;
        // InvariantCulture is read-only, hence the clone. With a decimal comma, 1.5 could be
        // written as "1,5" and split into two fields of the address.
        CultureInfo.CurrentCulture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        CultureInfo.CurrentCulture.NumberFormat.NumberDecimalSeparator = ",";
        var place = TextParser.ToPositionURL(2, 1.5f, 0, -3.25f, "here");
        // Restored before the first check, so that a failure doesn't leave the changed culture
        // behind.
        CultureInfo.CurrentCulture = before;
        Assert.Equal("[u][b][00FF00][url=Position:2,1.5,0,-3.25]here[/url][-][/b][/u]", place);
        Assert.True(TextParser.FromPositionURL(AddressOf(place), out var zoneId, out var position));
        Assert.Equal((2, new Vector3(1.5f, 0, -3.25f)), (zoneId, position));

        var item = new TargetItem { reforgeId10 = 7, mythOpt = new() { itemId = 1, skillId1 = 2, skillValue1 = 3 } };
        var address = AddressOf(TextParser.ToItemURLForChatItemEnchant(DataManager.Instance.GetItemData(Potion)!, item, removeBorder: false, addEnchantInfo: true));
        // The single & runs both parsers, so that myth is assigned in any case.
        Assert.True(TextParser.FromItemURLEnchant(address, out var itemId, out var reforge) & TextParser.FromItemURLEnchant2(address, out var myth));
        Assert.Equal((Potion, 7, 3), (itemId, reforge[10], myth!.skillValue1));

        // Only macros that can be resolved are replaced: "/item:x:" has no number and "/skill:1:"
        // stays as typed.
        Assert.Equal($"a {TextParser.ToItemURL(Potion)} /item:x: /skill:1: {TextParser.ToPartyURL(Text("UIPartyInvitation"))}",
            TextParser.MacroToURL($"a /item:{Potion}: /item:x: /skill:1: /party:"));
    }

    /// <summary>
    /// Each address must fail in all four parsers, not just in the one its prefix suggests.
    /// </summary>
    [Theory]
    [InlineData("item:0,1001")]
    [InlineData("Item:0")]
    [InlineData("Item:0,x")]
    [InlineData("Item")]
    [InlineData("ItemEnchant:1001,0/0,,")]
    [InlineData("Position:2,NaN,0,0")]
    [InlineData("Social:1,99")]
    [InlineData("Social:1,__MAX__")]
    public void Invalid_addresses_of_chat_links_are_rejected(string address) => Assert.False(
        TextParser.FromItemURL(address, out _) || TextParser.FromItemURLEnchant(address, out _, out _)
        || TextParser.FromPositionURL(address, out _, out _) || TextParser.FromSocialURL(address, out _, out _));

    [Theory]
    [InlineData("?!", eStringType.None)]
    [InlineData("a b", eStringType.English)]
    [InlineData("ㄱ가", eStringType.Korean)]
    [InlineData("abc1", eStringType.Mix)]
    public void GetStringType_returns_the_alphabet_of_a_text(string text, eStringType expected) => Assert.Equal(expected, TextParser.GetStringType(text));

    [Fact]
    public void The_line_above_the_chat_shows_plain_text_for_its_full_time()
    {
        EnterAlone();
        var strip = UIManager.Open<WidgetHudChat>()!;
        var line = strip.GetUIEventObjectMust<Widget>("obj_chatline");
        strip.OnChatMsg("one");
        Seconds(5.5f, 0.1f);
        // Replaces "one" after 5.5 s, and the tags without text that follow must not replace
        // "two". At 4.5 s "two" is still opaque although 10 s have passed since "one", so its time
        // started anew; 6.5 s after its own start it is gone.
        strip.OnChatMsg("[ff0000]two[-]");
        strip.OnChatMsg("[u][/u]");
        Seconds(4.5f, 0.1f);
        Assert.Equal(("two", 1f), (strip.GetLabel("lbl_linetext"), line.Alpha));
        Seconds(2, 0.1f);
        Assert.Equal(0, line.Alpha);
    }
}
