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

    /// <summary>Restores the last sent line in its input field. Runs if the server rejects the line.</summary>
    Action? _takeBack;

    /// <summary>Whether the player has edited a macro in this session. Creating the default macros resets it.</summary>
    public bool fixMacro { get; private set; }

    /// <summary>Item names that players can type after "#" to link an item, in the current language.</summary>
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

    /// <summary>Returns the word that players type after "#" to link an item.</summary>
    public static string LinkWord(ItemData row) =>
        (row.enchantNum != 0 ? $"+{row.enchantNum}" : "") + Autocomplate.GetKeyword(NameOf(row));

    /// <param name="targetName">recipient of a whisper</param>
    /// <param name="takeBack">runs if the server rejects the line, unless another line was sent in the meantime</param>
    public void SendChat(string text, eChatType type, string targetName, List<TargetItem>? items, Action? takeBack = null)
    {
        _takeBack = takeBack;
        // Sends the player's own disguised name as targetName if he is neutral in a siege. In whispers, targetName is the recipient.
        if (type != eChatType.Whisper && SiegeManager.instance.IsSiegeNeutralUser && ZonePlayer.OwnCharacter is { } hero)
            targetName = hero.GetCustomName();
        NetworkManager.Instance.SendPacket(new CS_Chat { chat = text, type = type, targetName = targetName.Length > 0 ? targetName : null, itemList = items ?? [] });
    }

    public void OnRefused()
    {
        _takeBack?.Invoke();
        _takeBack = null;
    }

    public void SendURLChat(string text, TextParser.eParserType type) => SendURLChat(text, id: 0, skillLevel: 0, type);
    public void SendURLChat(int id, TextParser.eParserType type) => SendURLChat(text: "", id, skillLevel: 0, type);

    /// <summary>Sends a link or an emoji as a chat line.</summary>
    public void SendURLChat(string text, int id, short skillLevel, TextParser.eParserType type)
    {
        var isItem = type is TextParser.eParserType.Item or TextParser.eParserType.Shard;
        // Sends an item as "#{0}", which the receiving client replaces with a link to the item.
        var line = isItem ? "#{0}" : type switch
        {
            TextParser.eParserType.Emoji => text,
            TextParser.eParserType.Skill => TextParser.ToSkillURL((short)id, skillLevel),
            TextParser.eParserType.Character => TextParser.ToCharacterURL(text),
            TextParser.eParserType.AncientTablet => TextParser.ToAncientTabletURL(id),
            _ => "",
        };
        if (line.Length > 0)
            SendChat(line, eChatType.Normal, targetName: "", isItem ? [new TargetItem { itemId = id }] : null);
    }

    public MacroData[] GetEmojiDatas() => _emojis ??= DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Emoji) ?? [];
    public MacroData[] GetEmojiDatas(int page) => Array.FindAll(GetEmojiDatas(), row => row.group == page);
    [PublicAPI] public int GetEmojiMaxPage() => GetEmojiDatas().Select(row => (int)row.group).DefaultIfEmpty().Max();

    public bool IsEmoji(string text) => Array.Exists(GetEmojiDatas(), row => row.nameKey is { } key && text.Contains(key, StringComparison.Ordinal));

    /// <summary>Reads the macros from the account's settings, which each login replaces. Saves default macros if there are none.</summary>
    public List<string> GetMacroData()
    {
        if (GameConfig.Account!.clientSave.customMacro.Length == 0)
        {
            CreateDefaultMacro();
            SaveMacros();
        }
        SplitCustomMacro(); // fills listLoadedMacro
        return listLoadedMacro;
    }

    public bool SetMacroData(int slot, string text)
    {
        var macros = GetMacroData();
        var isInList = slot >= 0 && slot < macros.Count;
        // Rejects slots above MacroSlots, even if the list has them.
        if (!isInList || slot > MacroSlots)
            return false;
        if (text.Contains(MacroSeparator))
        {
            Toast.Say("UIMacroNoSlash");
            return false;
        }
        macros[slot] = text;
        SaveMacros();
        // Marks the macros as edited. SaveMacros clears the mark, so set it last.
        fixMacro = true;
        return true;
    }

    internal static string NameOf(ItemData row) => Localization.Get(row.itemName) ?? "";

    void CreateDefaultMacro()
    {
        listLoadedMacro.Clear();
        listLoadedMacro.AddRange((DataManager.Instance.loaderMacro.GetMacroData(eShorcutType.Macro) ?? []).Select(row => Localization.Get(row.nameKey) ?? ""));
        while (listLoadedMacro.Count < MacroSlots)
            listLoadedMacro.Add("");
    }

    void SaveMacros()
    {
        GameConfig.Account!.clientSave.customMacro = string.Join(MacroSeparator, listLoadedMacro);
        fixMacro = false;
    }

    void SplitCustomMacro()
    {
        listLoadedMacro.Clear();
        listLoadedMacro.AddRange(GameConfig.Account!.clientSave.customMacro.Split(MacroSeparator));
    }

    /// <summary>Returns the names of auctionable items, at each enchant level.</summary>
    static List<AutocomplateObject> MakeAutocomplateList()
    {
        var tables = DataManager.Instance;
        var entries = new List<AutocomplateObject>();
        foreach (var offer in tables.loaderAuction.GetAuctionDataDic()?.Values.AsEnumerable() ?? [])
        {
            if (tables.GetItemData(offer.itemId) is not { } first)
                continue;
            var row = first;
            var step = 0;
            while (row is not null && row.enchantGroup == first.enchantGroup)
            {
                entries.Add(new AutocomplateObject { name = LinkWord(row), index = row.itemId, itemId = row.itemId });
                if (step >= ItemUtil.MaxItemEnchantStep(first))
                    break;
                step++;
                // Gets the item's next enchant level by its id, because the levels have consecutive ids.
                row = tables.GetItemData(first.itemId + step);
            }
        }
        return entries;
    }
}
