using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class ChatManager
{
    const int MacroSlots = 10;
    const char MacroSeparator = '/';

    MacroData[]? _emojis;
    readonly List<string> listLoadedMacro = [];
    string? _linkLanguage;

    /// <summary>For each line that the server has not answered yet, in their order: what puts it back where it was typed, if it was.</summary>
    readonly List<(string Text, Action? TakeBack)> _unanswered = [];

    /// <summary>A macro was edited since they were last saved.</summary>
    public bool fixMacro { get; private set; }

    /// <summary>The names that a word after "#" can mean. They are gathered when the first is typed in a language.</summary>
    public Autocomplate ChatLink
    {
        get
        {
            if (_linkLanguage == Localization.Language)
                return AutocomplateManager.ChatLink;
            _linkLanguage = Localization.Language;
            AutocomplateManager.ChatLink.Init();
            AutocomplateManager.ChatLink.AddData(MakeAutocomplateList());
            return AutocomplateManager.ChatLink;
        }
    }

    /// <summary>What a player types after "#" to mean an item.</summary>
    public static string LinkWord(ItemData row) =>
        (row.enchantNum != 0 ? $"+{row.enchantNum}" : "") + Autocomplate.GetKeyword(NameOf(row));

    /// <param name="targetName">to whom a whisper goes</param>
    /// <param name="takeBack">runs when the server refuses a typed line, if no other was typed since</param>
    public void SendChat(string text, eChatType type, string targetName, List<TargetItem>? items, Action? takeBack = null)
    {
        _unanswered.Add((text, takeBack));
        // Who is on neither side of a siege speaks under another name.
        if (type != eChatType.Whisper && SiegeManager.instance.IsSiegeNeutralUser && ZonePlayer.OwnCharacter is { } hero)
            targetName = hero.GetCustomName();
        NetworkManager.Instance.SendPacket(new CS_Chat { chat = text, type = type, targetName = targetName.Length > 0 ? targetName : null, itemList = items ?? [] });
    }

    /// <summary>The player's own line has come back: it was said, and so is decided whatever was sent before it.</summary>
    public void OnSaid(string? text) => _unanswered.RemoveRange(0, _unanswered.FindIndex(line => line.Text == text) + 1);

    /// <summary>The server answers in order, so it means the oldest.</summary>
    public void OnRefused()
    {
        if (_unanswered is not [var refused, ..])
            return;
        _unanswered.RemoveAt(0);
        if (!_unanswered.Exists(static later => later.TakeBack is not null))
            refused.TakeBack?.Invoke();
    }

    public void SendURLChat(string text, TextParser.eParserType type) => SendURLChat(text, 0, 0, type);
    public void SendURLChat(int id, TextParser.eParserType type) => SendURLChat("", id, 0, type);

    /// <summary>Readers remove links from a text, so an item travels beside it.</summary>
    public void SendURLChat(string text, int id, short skillLevel, TextParser.eParserType type)
    {
        var isItem = type is TextParser.eParserType.Item or TextParser.eParserType.Shard;
        var line = isItem ? "#{0}" : type switch
        {
            TextParser.eParserType.Emoji => text,
            TextParser.eParserType.Skill => TextParser.ToSkillURL((short)id, skillLevel),
            TextParser.eParserType.Character => TextParser.ToCharacterURL(text),
            TextParser.eParserType.AncientTablet => TextParser.ToAncientTabletURL(id),
            _ => "",
        };
        if (line.Length > 0)
            SendChat(line, eChatType.Normal, "", isItem ? [new TargetItem { itemId = id }] : null);
    }

    public MacroData[] GetEmojiDatas() => _emojis ??= DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Emoji) ?? [];
    public MacroData[] GetEmojiDatas(int page) => Array.FindAll(GetEmojiDatas(), row => row.group == page);
    public int GetEmojiMaxPage() => GetEmojiDatas().Select(row => (int)row.group).DefaultIfEmpty().Max();

    public bool IsEmoji(string text) => Array.Exists(GetEmojiDatas(), row => row.nameKey is { } key && text.Contains(key, StringComparison.Ordinal));

    /// <summary>Read anew each time: the account's settings arrive after the manager may have been made.</summary>
    public List<string> GetMacroData()
    {
        if (GameConfig.Account!.clientSave.customMacro.Length == 0)
        {
            CreateDefaultMacro();
            SaveMacros();
        }
        SplitCustomMacro();
        return listLoadedMacro;
    }

    public bool SetMacroData(int slot, string text)
    {
        var macros = GetMacroData();
        if (slot < 0 || slot > MacroSlots || slot >= macros.Count)
            return false;
        if (text.Contains(MacroSeparator))
        {
            Toast.Say("UIMacroNoSlash");
            return false;
        }
        macros[slot] = text;
        SaveMacros();
        fixMacro = true;
        return true;
    }

    internal static string NameOf(ItemData row) => Localization.Get(row.itemName) ?? "";

    static MacroData[] DefaultMacros => DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Macro) ?? [];

    void CreateDefaultMacro()
    {
        listLoadedMacro.Clear();
        listLoadedMacro.AddRange(DefaultMacros.Select(row => Localization.Get(row.nameKey) ?? ""));
        while (listLoadedMacro.Count < MacroSlots)
            listLoadedMacro.Add("");
    }

    void SaveMacros() => (GameConfig.Account!.clientSave.customMacro, fixMacro) = (string.Join(MacroSeparator, listLoadedMacro), false);

    void SplitCustomMacro()
    {
        listLoadedMacro.Clear();
        listLoadedMacro.AddRange(GameConfig.Account!.clientSave.customMacro.Split(MacroSeparator));
        // What the player has left as it was follows the language.
        foreach (var (slot, row) in DefaultMacros.Take(listLoadedMacro.Count).Index())
        {
            if (Localization.IsTextOf(row.nameKey, listLoadedMacro[slot]))
                listLoadedMacro[slot] = Localization.Get(row.nameKey)!;
        }
    }

    static List<AutocomplateObject> MakeAutocomplateList()
    {
        var tables = DataManager.Instance;
        var entries = new List<AutocomplateObject>();
        foreach (var offer in tables.loaderAuction.GetAuctionDataDic()?.Values.AsEnumerable() ?? [])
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
