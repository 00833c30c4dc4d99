using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sends, receives and stores chat lines, and manages the queue of banners.</summary>
public partial class ChatManager : iContents
{
    public const int RankForRankMarkChat = 50, MAX_HUDCHAT_LINECOUNT = 3;

    const string SymbolStartRK = "[Rk.";

    /// <summary>Font and width of a chat line's label. They decide where long texts are split.</summary>
    public readonly record struct SplitTextInfo(int fontSize, int width, bool isBold)
    {
        public const int DefaultFontSize = 20, MaxTextWidth = 592;
    }

    /// <summary>Maximum numbers of chat lines and whisper partners. ScrolledLines applies while the player has scrolled up.</summary>
    const int ViewLines = 50, ScrolledLines = 1000, WhisperPartners = 3;

    readonly Dictionary<eChatType, List<ChatMsgData>> mapChatMsg = [];
    readonly List<ChatMsgData> listHudChat = [], listCurrentChatData = [];
    readonly StringBuilder _hudText = new();
    SplitTextInfo _splitTextInfo = new(SplitTextInfo.DefaultFontSize, SplitTextInfo.MaxTextWidth, isBold: false);
    long createMsgCount;
    int maxChatIdx;

    public static ChatManager Instance => ContentsManager.Get<ChatManager>(eContentsType.Chat)!;

    /// <summary>Names of whisper partners, the last added first.</summary>
    public List<string> listWhisper { get; } = [];

    /// <summary>Whether the panel scrolls to each new line.</summary>
    public bool END_SCROLL { get; set; } = true;

    /// <summary>For each channel 1 if the panel shows its lines, else 0.</summary>
    public short[] chatOptionArray { get; } = new short[(int)eChatType.MAX];

    /// <summary><see cref="chatOptionArray"/> as one bit for each channel.</summary>
    public short currentOptionNumber { get; set; }

    /// <summary>For each channel 1 if the trade window shows its lines, else 0.</summary>
    public short[] chatTrade { get; } = new short[(int)eChatType.MAX];

    /// <summary>Channels that the trade window shows, as bit flags.</summary>
    public short currentTradeChat { get; set; }

    /// <summary>Highest index of a line that a card has shown. Lower values are ignored.</summary>
    public int MAX_CHAT_IDX { get => maxChatIdx; set => maxChatIdx = Math.Max(maxChatIdx, value); }

    public string currentWhisperTarget { get; set; } = "";
    public long currentWhisperTargetGuId { get; set; }

    /// <summary>Unsent line and whisper, stored here because each zone creates a new chat panel.</summary>
    public (string Line, string Whisper) Drafts { get; set; } = ("", "");

    /// <summary>Items that the player has linked, by the word after "#".</summary>
    public Dictionary<string, TargetItem> LinkedItems { get; } = [];

    public static bool IsShowRankMark(int rank) => rank is >= 1 and <= RankForRankMarkChat;

    public static string RankMark(int rank) => IsShowRankMark(rank) ? $"{SymbolStartRK}{rank}]" : "";

    public static bool IsShowBoxUI() => UIManager.Shown<WidgetHudChatExpand>() != null;

    /// <summary>Whether a name is the player's own. In a zone, true for any name before the player spawns.</summary>
    public static bool IsMe(string? name) => ZonePlayer.IsInstall && (ZonePlayer.OwnCharacter == null || name == ZonePlayer.Instance.PCName);

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            ForgetCharacter();
        if (sceneType is (eSceneType.Lobby or eSceneType.Zone) && UIManager.Find<WidgetActionBtnBottom>() is { } hud)
            hud.ClearChatList();
        if (sceneType == eSceneType.Zone)
            StartShow(); // shows the banners in the queue, unless it already does
    }

    /// <summary>Takes the font and width for splitting new messages from the card's label.</summary>
    public void SetSplitTextInfo(ListCardChat card)
    {
        if (card.TryGetTextInfo(out var info))
            _splitTextInfo = info;
    }

    /// <summary>Counts a new chat line, and returns its number, starting at 1.</summary>
    public long Count()
    {
        createMsgCount++;
        return createMsgCount;
    }

    [PublicAPI] public List<ChatMsgData>? GetChatListData(eChatType type) => mapChatMsg.GetValueOrDefault(type);

    public ChatMsgData? GetCurrentChatData(int index) => (uint)index < (uint)listCurrentChatData.Count ? listCurrentChatData[index] : null;

    public int GetCurrentDataCount() => listCurrentChatData.Count;

    public string GetWhisperList(int index) => (uint)index < (uint)listWhisper.Count ? listWhisper[index] : "";

    public void RefreshCurrentChat(short optionNumber)
    {
        listCurrentChatData.Clear();
        foreach (var (type, lines) in mapChatMsg)
        {
            if (HasChannel(optionNumber, type))
                listCurrentChatData.AddRange(lines);
        }
        listCurrentChatData.Sort(static (a, b) => a.index.CompareTo(b.index));
        KeepLast(listCurrentChatData, ViewLines);
    }

    public void RefreshHudUI()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is not { } hud)
            return;
        _hudText.Clear();
        foreach (var line in listHudChat)
            _hudText.Append(line.BuildText).Append('\n');
        hud.OnChatList(_hudText.ToString());
    }

    /// <summary>Adds lines to the panel and the HUD. Braces in the text are shown as square brackets.</summary>
    public bool SystemNotifyOnBoth(string? text, eChatType type) => ForEachLine(text, line => SystemNotifyOnBothWithoutSplit(line, type));

    public bool SystemNotifyOnBoth_ColorHead(string? text, string hexColor) => ForEachLine(text, line => SystemNotifyOnBothWithoutSplit(line, hexColor));

    public bool SystemNotifyOnHud(string? text) => SystemNotifyOnHud_ColorHead(text, hexColor: "");

    /// <summary>Adds lines to the HUD. Only the first line has the colour.</summary>
    public bool SystemNotifyOnHud_ColorHead(string? text, string hexColor) => ForEachLine(text, line =>
    {
        SystemNotifyOnHudWithoutSplit(line, hexColor);
        hexColor = "";
    });

    [PublicAPI] public bool SystemNotifyOnBox(string? text) => ForEachLine(text, SystemNotifyOnBoxWithoutSplit);

    public void SystemNotifyOnBothWithoutSplit(string text, eChatType type) =>
        Store(new ChatMsgData(type, text.Replace('{', '[').Replace('}', ']'), name: ZonePlayer.IsInstall ? ZonePlayer.Instance.PCName : ""));

    public void SystemNotifyOnBothWithoutSplit(string text, string colorHead) => Store(new ChatMsgData(eChatType.System, text, colorHead));

    public void SystemNotifyOnHudWithoutSplit(string text, string color = "") => SystemNotifyOnHud_(new ChatMsgData(eChatType.System, text, color));

    public void SystemNotifyOnBoxWithoutSplit(string text) => SystemNotifyOnBox_(new ChatMsgData(eChatType.System, text));

    public void SystemNotifyOnHud_(ChatMsgData line) => OnReceiveAtHud(line);

    public void SystemNotifyOnBox_(ChatMsgData line) => OnReceiveAtBox(line);

    /// <summary>Does nothing: lines for developers are not shown in the chat.</summary>
    public void SystemNotifyOnDebug(string text) { }
    [PublicAPI] public void SystemNotifyOnDebug_(string text) { }

    static bool HasChannel(short optionNumber, eChatType type) => type is > eChatType.None and < eChatType.MAX && (optionNumber & 1 << (int)type) != 0;

    static void KeepLast(List<ChatMsgData> lines, int count) => lines.RemoveRange(0, Math.Max(0, lines.Count - count));

    bool ForEachLine(string? text, Action<string> store)
    {
        PrepareNotify(text).ForEach(store);
        return true;
    }

    /// <summary>Splits a message that has no speaker into lines.</summary>
    List<string> PrepareNotify(string? text) => Split(text ?? "", head: "");

    List<string> Split(string text, string head)
    {
        var font = GameManager.CurFont != null ? GameManager.CurFont : UISkin.Font("body");
        var info = _splitTextInfo;
        // Leaves room for a final full stop, which gets no line of its own.
        return ChatLineSplitter.SplitString(text, head, letter => font.AdvanceOf(letter, info.fontSize, info.isBold), info.width - info.fontSize);
    }

    void Store(ChatMsgData line)
    {
        OnReceiveAtBox(line);
        OnReceiveAtHud(line);
    }

    void OnReceiveAtBox(ChatMsgData line)
    {
        if (!mapChatMsg.TryGetValue(line.type, out var lines))
        {
            lines = [];
            mapChatMsg[line.type] = lines;
        }
        lines.Add(line);
        KeepLast(lines, ViewLines);
        RefreshChatList(line);
    }

    /// <summary>Adds a line to the open chat panel or trade window, which share one list.</summary>
    void RefreshChatList(ChatMsgData line)
    {
        var panel = IsShowBoxUI() && HasChannel(currentOptionNumber, line.type) ? UIManager.Find<WidgetHudChatExpand>() : null;
        var trade = line.type == eChatType.Whisper ? UIManager.Shown<PopupTrade>() : null;
        if (panel == null && trade == null)
            return;
        listCurrentChatData.Add(line);

        var isScrolledUp = !END_SCROLL;
        // Keeps more old lines while the player has scrolled up, because removing them would move the list.
        KeepLast(listCurrentChatData, isScrolledUp ? ScrolledLines : ViewLines);
        if (panel != null)
            panel.RefreshChat();
        if (trade != null)
            trade.RefreshChat();
    }

    void OnReceiveAtHud(ChatMsgData line)
    {
        listHudChat.Add(line);
        KeepLast(listHudChat, MAX_HUDCHAT_LINECOUNT);
        RefreshHudUI();
    }

    void ForgetCharacter()
    {
        createMsgCount = 0;
        maxChatIdx = 0;
        mapChatMsg.Clear();
        listHudChat.Clear();
        listCurrentChatData.Clear();
        listWhisper.Clear();
        LinkedItems.Clear();
        currentWhisperTarget = "";
        currentWhisperTargetGuId = 0;
        Drafts = ("", "");
        WidgetHudChatExpand.currentChatInputType = eChatType.Normal;
        ClearData(); // clears the queue of banners
    }
}
