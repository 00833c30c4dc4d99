using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What is said and heard: the lines of every channel, and the views of them.</summary>
public partial class ChatManager : iContents
{
    public const int RankForRankMarkChat = 50, MAX_HUDCHAT_LINECOUNT = 3;

    /// <summary>No view shows more, so no channel keeps more.</summary>
    const int ViewLines = 50, WhisperPartners = 3;

    readonly Dictionary<eChatType, List<ChatMsgData>> mapChatMsg = [];
    readonly List<ChatMsgData> listHudChat = [], listCurrentChatData = [];
    readonly StringBuilder _hudText = new();
    long createMsgCount;

    public static ChatManager Instance => ContentsManager.Get<ChatManager>(eContentsType.Chat)!;

    /// <summary>The newest first.</summary>
    public List<string> listWhisper { get; } = [];

    /// <summary>The panel keeps to the newest line.</summary>
    public bool END_SCROLL { get; set; } = true;

    /// <summary>By channel: 1 when the panel shows its lines.</summary>
    public short[] chatOptionArray { get; } = new short[(int)eChatType.MAX];

    /// <summary>The same as one bit for each channel.</summary>
    public short currentOptionNumber { get; set; }

    public string currentWhisperTarget { get; set; } = "";
    public long currentWhisperTargetGuId { get; set; }

    public static bool IsShowRankMark(int rank) => rank is >= 1 and <= RankForRankMarkChat;

    public static bool IsMe(string? name) => ZonePlayer.IsInstall && (ZonePlayer.OwnCharacter == null || name == ZonePlayer.Instance.PCName);

    public override void OnInstall() { }

    public override void OnUninstall() { }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            ForgetCharacter();
        if (sceneType == eSceneType.Zone)
            StartShow();
    }

    public long Count() => ++createMsgCount;

    public List<ChatMsgData>? GetChatListData(eChatType type) => mapChatMsg.GetValueOrDefault(type);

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
        if (Find<WidgetActionBtn>("Hud/WidgetActionBtnBottom") is not { } hud)
            return;
        _hudText.Clear();
        foreach (var line in listHudChat)
            _hudText.Append(line.BuildText).Append('\n');
        hud.OnChatList(_hudText.ToString());
    }

    /// <summary>Braces in the text come out as square brackets.</summary>
    public bool SystemNotifyOnBoth(string? text, eChatType type) => ForEachLine(text, line => SystemNotifyOnBothWithoutSplit(line, type));

    public bool SystemNotifyOnBoth_ColorHead(string? text, string hexColor) => ForEachLine(text, line => SystemNotifyOnBothWithoutSplit(line, hexColor));

    public bool SystemNotifyOnHud(string? text) => ForEachLine(text, SystemNotifyOnHudWithoutSplit);

    public bool SystemNotifyOnBox(string? text) => ForEachLine(text, SystemNotifyOnBoxWithoutSplit);

    public void SystemNotifyOnBothWithoutSplit(string text, eChatType type) =>
        Store(new ChatMsgData(type, text.Replace('{', '[').Replace('}', ']'), name: ZonePlayer.IsInstall ? ZonePlayer.Instance.PCName : ""));

    public void SystemNotifyOnBothWithoutSplit(string text, string colorHead) => Store(new ChatMsgData(eChatType.System, text, colorHead));

    public void SystemNotifyOnHudWithoutSplit(string text) => OnReceiveAtHud(new ChatMsgData(eChatType.System, text));

    public void SystemNotifyOnBoxWithoutSplit(string text) => OnReceiveAtBox(new ChatMsgData(eChatType.System, text));

    /// <summary>Lines for developers are not shown in the chat.</summary>
    public void SystemNotifyOnDebug(string text) { }

    static bool HasChannel(short optionNumber, eChatType type) => type is > eChatType.None and < eChatType.MAX && (optionNumber & 1 << (int)type) != 0;

    static T? Find<T>(string path) where T : UIBase => UIManager.IsInstall && UIManager.Instance.GetUI(path) is T ui && ui != null ? ui : null;

    static void KeepLast(List<ChatMsgData> lines, int count) => lines.RemoveRange(0, Math.Max(0, lines.Count - count));

    static bool ForEachLine(string? text, Action<string> store)
    {
        ChatLineSplitter.Split(text ?? "", "", MeasureLetter, ListCardChat.TextWidth).ForEach(store);
        return true;
    }

    static float MeasureLetter(char letter) => (GameManager.CurFont != null ? GameManager.CurFont : UISkin.Font("body")).AdvanceOf(letter, ListCardChat.FontSize);

    void Store(ChatMsgData line)
    {
        OnReceiveAtBox(line);
        OnReceiveAtHud(line);
    }

    void OnReceiveAtBox(ChatMsgData line)
    {
        if (!mapChatMsg.TryGetValue(line.type, out var lines))
            mapChatMsg[line.type] = lines = [];
        lines.Add(line);
        KeepLast(lines, ViewLines);
        if (Find<WidgetHudChatExpand>(UIName.WIDGET_HUD_CHAT_EXPAND) is not { IsShow: true } panel || !HasChannel(currentOptionNumber, line.type))
            return;
        listCurrentChatData.Add(line);

        // Dropping old lines would move the list under a reader who has scrolled up.
        if (END_SCROLL)
            KeepLast(listCurrentChatData, ViewLines);
        panel.RefreshChat();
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
        mapChatMsg.Clear();
        listHudChat.Clear();
        listCurrentChatData.Clear();
        listWhisper.Clear();
        (currentWhisperTarget, currentWhisperTargetGuId) = ("", 0);
        WidgetHudChatExpand.currentChatInputType = eChatType.Normal;
        ClearData();
    }
}
