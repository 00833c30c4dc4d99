using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ChatManager
{
    const int MacroSlots = 10;
    const char MacroSeparator = '/';

    MacroData[]? _emojis;
    List<AutocomplateObject>? _linkNames;

    /// <summary>What a player types after "#" to mean an item.</summary>
    public static string LinkWord(ItemData row) =>
        (row.enchantNum != 0 ? $"+{row.enchantNum}" : "") + string.Concat(NameOf(row).Where(letter => letter is not (' ' or '[' or ']')));

    public void SendChat(string text, eChatType type, string targetName, List<TargetItem>? items) =>
        NetworkManager.Instance.SendPacket(new CS_Chat { chat = text, type = type, targetName = targetName.Length > 0 ? targetName : null, itemList = items ?? [] });

    public void SendURLChat(string text, TextParser.eParserType type) => SendChat(type == TextParser.eParserType.Emoji ? text : "", eChatType.Normal, "", null);

    /// <summary>Readers remove links from a text, so the item travels beside it.</summary>
    public void SendURLChat(int id, TextParser.eParserType type)
    {
        if (type is TextParser.eParserType.Item or TextParser.eParserType.Shard)
            SendChat("#{0}", eChatType.Normal, "", [new TargetItem { itemId = id }]);
    }

    public MacroData[] GetEmojiDatas() => _emojis ??= DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Emoji) ?? [];

    public bool IsEmoji(string text) => Array.Exists(GetEmojiDatas(), row => row.nameKey is { } key && text.Contains(key, StringComparison.Ordinal));

    public string[] GetMacroData()
    {
        var saved = GameConfig.Account!.clientSave;
        if (saved.customMacro.Length == 0)
        {
            var texts = (DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Macro) ?? []).Select(row => Localization.Get(row.nameKey)).ToList();
            saved.customMacro = string.Join(MacroSeparator, texts.Concat(Enumerable.Repeat("", Math.Max(0, MacroSlots - texts.Count))));
        }
        return saved.customMacro.Split(MacroSeparator);
    }

    public bool SetMacroData(int slot, string text)
    {
        var macros = GetMacroData();
        if (slot < 0 || slot > MacroSlots || slot >= macros.Length)
            return false;
        if (text.Contains(MacroSeparator))
        {
            Toast("UIMacroNoSlash");
            return false;
        }
        macros[slot] = text;
        GameConfig.Account!.clientSave.customMacro = string.Join(MacroSeparator, macros);
        return true;
    }

    /// <summary>The first item of the market that has the word anywhere in its name.</summary>
    public AutocomplateObject? FindLinkItem(string word) =>
        (_linkNames ??= MakeAutocomplateList()).Find(entry => entry.name.Contains(word, StringComparison.OrdinalIgnoreCase));

    internal static void Toast(string key, params ReadOnlySpan<object?> values) => PopupHudMessageBox.Show(Localization.Format(key, values), 2, 0);

    internal static string NameOf(ItemData row) => Localization.Get(row.itemName) ?? "";

    static List<AutocomplateObject> MakeAutocomplateList()
    {
        var tables = DataManager.Instance;
        var entries = new List<AutocomplateObject>();
        foreach (var offer in tables.loaderAuction.GetAuctionData())
        {
            if (tables.GetItemData(offer.itemId) is not { } first)
                continue;
            var row = first;
            for (var step = 0; row is not null && row.enchantGroup == first.enchantGroup; row = tables.GetItemData(first.itemId + ++step))
            {
                entries.Add(new AutocomplateObject { name = LinkWord(row), index = row.itemId, itemId = row.itemId });
                if (step >= ItemUtil.MaxItemEnchantStep(first))
                    break;
            }
        }
        return entries;
    }
}
