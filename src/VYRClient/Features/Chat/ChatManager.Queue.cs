using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Banners wait here for their turn, so that they never cover each other, and until no window covers them.
public partial class ChatManager
{
    /// <summary>A banner that was covered before it was seen so long comes again.</summary>
    const float defaultTime = 3, SeenSeconds = (float)UIUtil.GlanceSeconds;

    /// <summary>From a window's closing to the first of the news.</summary>
    const float BreathSeconds = 0.3f;

    readonly PriorityQueue<BaseNotice, (eNoticeOrder, long)> _notices = new();

    /// <summary>Achievements that would give away a result which a window is still about to show.</summary>
    readonly List<int> saveList = [];

    UIBase? currentUI;
    BaseNotice? _current;

    /// <summary>For how many seconds the present one was to be seen.</summary>
    float _seen;

    Routine? coRoof;
    long noticeIdx;
    bool roof;

    /// <summary>Notices below it are from before the last journey.</summary>
    long _firstHere;

    /// <summary>One is to be seen, or waits for its turn. Some close without being hidden.</summary>
    public bool HasBanner => _notices.Count > 0 || currentUI != null && currentUI.Object.ActiveInHierarchy;

    public static eNoticeOrder GetOrder(eNoticeType type) =>
        DataManager.Instance.loaderChatOption._dicNoticeOrder?.GetValueOrDefault((short)type) is { } row ? (eNoticeOrder)row.order : eNoticeOrder.Order6;

    public void AddPopupHudMessageBoxWith(string? title, string? text, float showTime) =>
        SetMsg(eNoticeType.PopupHudMessageBoxWith, new PopupHudMessageBoxWith_Notice { title = title, msg = text, time = showTime });

    public void AddPopupHudMessageBoxWith(Func<(string? Title, string? Text)> words, float showTime, Func<bool>? isStillTrue = null) =>
        SetMsg(eNoticeType.PopupHudMessageBoxWith, new PopupHudMessageBoxWith_Notice { words = words, time = showTime, isStillTrue = isStillTrue });

    public void AddPopupHudMessageBoxBoss(string? title, string? text) =>
        SetMsg(eNoticeType.PopupHudMessageBoxBoss, new PopupHudMessageBoxBoss_Notice { title = title, msg = text });

    public void AddPopupHudMessageBoxBoss(Func<(string? Title, string? Text)> words, Func<bool>? isStillTrue = null) =>
        SetMsg(eNoticeType.PopupHudMessageBoxBoss, new PopupHudMessageBoxBoss_Notice { words = words, isStillTrue = isStillTrue });

    public void AddPopupHudZoneNotify(int zoneId, int areaId, Func<bool>? isStillTrue = null) =>
        SetMsg(eNoticeType.PopupHudZoneNotify, new PopupHudZoneNotify_Notice { zoneId = zoneId, areaId = areaId, isStillTrue = isStillTrue });

    public void AddPopupHudMessageGetItem(string? text, float showTime, int delayTime) =>
        SetMsg(eNoticeType.PopupHudMessageGetItem, new PopupHudMessageGetItem_Notice { msg = text, showTime = showTime, delayTime = delayTime });

    public void AddPopupHudMessageGetItem(Func<string?> words, float showTime) =>
        SetMsg(eNoticeType.PopupHudMessageGetItem, new PopupHudMessageGetItem_Notice { words = words, showTime = showTime });

    public void AddPopupFountainMessage(string? name, long gold, int itemId, int buff, long dia, eFountainType type) =>
        SetMsg(eNoticeType.PopupFountainMessage, new PopupFountainMessage_Notice { name = name, gold = gold, itemId = itemId, buff = buff, dia = dia, type = type });

    public void AddPopupAchievementMessage(int achievementId)
    {
        if (DataManager.Instance.GetAchievementData(achievementId) is not { } row)
            return;
        if (IsSave(row.questType))
            saveList.Add(achievementId);
        else
            SetMsg(eNoticeType.PopupAchievementMessage, new PopupAchievementMessage_Notice { _achievementId = achievementId });
    }

    /// <summary>Gives the banners' place to one that cannot wait, for some seconds. What was hardly seen comes again afterwards.</summary>
    public void MakeWay(UIBase urgent, float seconds)
    {
        StopCoroutine(coRoof);
        if (_current is { } notice && _seen < UIUtil.SecondsToNotice)
            _notices.Enqueue(notice, (notice.order, notice.idx));
        if (currentUI != urgent)
            HideCurrent();
        foreach (var passing in UIManager.Instance.GetUIList().FindAll(ui => ui != urgent && IsPassing(ui)))
            passing.Hide();
        (_current, currentUI, roof) = (null, urgent, true);
        coRoof = StartCoroutine(coShow(seconds));
    }

    /// <summary>Lets the achievements of a kind out that were held back.</summary>
    public void PopAchievement(eQuestType type)
    {
        foreach (var id in GetAchievementInList(type))
        {
            RemoveAchievementInList(id);
            AddPopupAchievementMessage(id);
        }
    }

    List<int> GetAchievementInList(eQuestType type) => saveList.FindAll(id => DataManager.Instance.GetAchievementData(id)?.questType == type);
    void RemoveAchievementInList(int achievementId) => saveList.Remove(achievementId);
    BaseNotice? GetNotice() => _notices.TryDequeue(out var notice, out _) ? notice : null;

    /// <summary>It has come by the way of the toasts, and lies where banners do.</summary>
    static bool IsPassing(UIBase ui) => ui is PassingNotice && ui.IsShow;

    static bool IsSave(eQuestType type) => type switch
    {
        eQuestType.EnchantItemSucess or eQuestType.EnchantItemFail or eQuestType.EnchantItemTryCount => UIManager.Instance.IsShow(UIName.WINDOW_ENCHANT),
        eQuestType.ShardEnchantNumSuccess or eQuestType.ShardEnchantTypeSuccess or eQuestType.ShardEnchantTypeTryCount =>
            UIManager.Instance.IsShow(UIName.WIINDOW_SHARD_ENCHANT),
        eQuestType.PetMix or eQuestType.PetAwakenTryCount or eQuestType.PetAwakenSuccess => UIManager.Instance.IsShow(UIName.WINDOW_PET),
        _ => false,
    };

    void SetMsg(eNoticeType type, BaseNotice notice)
    {
        (notice.noticeType, notice.order) = (type, GetOrder(type));
        SetNotice(notice);
        StartShow();
    }

    void SetNotice(BaseNotice notice)
    {
        notice.idx = noticeIdx++;
        if (Enum.IsDefined(notice.order))
            _notices.Enqueue(notice, (notice.order, notice.idx));
    }

    public override void OnZoneLeave() => _firstHere = noticeIdx;

    /// <summary>A journey within the zone leaves none.</summary>
    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst) => _firstHere = noticeIdx;

    void StartShow()
    {
        if (roof || _notices.Count == 0)
            return;
        roof = true;
        coRoof = StartCoroutine(coShow(0));
    }

    IEnumerator coShow(float delay)
    {
        // Of several in a row only the first is heard.
        bool isHeard = delay == 0;
        if (delay > 0)
            yield return Waiters.Seconds(delay);
        while (_notices.Count > 0)
        {
            if (!IsPlaceFree || UIManager.Instance.GetUIList().Exists(IsPassing))
            {
                yield return Waiters.Seconds(BreathSeconds);
                continue;
            }
            if (GetNotice() is not { } notice || IsOutdated(notice))
                continue;
            ShowNotice(notice);
            if (!isHeard && currentUI != null)
                currentUI.StopOpenSound();
            isHeard = false;
            for (_seen = 0; _seen < defaultTime && (_seen >= SeenSeconds || IsPlaceFree); _seen += Clock.Delta)
                yield return null;
            if (_seen < SeenSeconds)
            {
                HideCurrent();
                _notices.Enqueue(notice, (notice.order, notice.idx));
            }
            _current = null;
        }
        roof = false;
    }

    /// <summary>One thing is read at a time: short messages first.</summary>
    static bool IsPlaceFree => UIManager.Instance.IsNewsPlaceFree && !PopupHudMessageBox.HoldsBanners;

    static bool IsFighting => ZonePlayer.IsInstall && ZonePlayer.Instance.IsBattleState;

    /// <summary>
    /// Who has walked on meanwhile is told only where he is now, and who fights is not: he needs to see his foe. Nobody is told of an achievement whose
    /// reward he has claimed.
    /// </summary>
    bool IsOutdated(BaseNotice notice) => notice.isStillTrue?.Invoke() == false || notice switch
    {
        PopupHudZoneNotify_Notice => notice.idx < _firstHere || IsFighting || _notices.UnorderedItems.Any(later => later.Element is PopupHudZoneNotify_Notice && later.Element.idx > notice.idx),
        PopupAchievementMessage_Notice achievement => AchievementManager.instance.GetAchievement(achievement._achievementId) is not { } record || record.IsGetReward(),
        _ => false,
    };

    void ShowNotice(BaseNotice notice)
    {
        HideCurrent();
        _current = notice;
        currentUI = notice switch
        {
            PopupHudMessageBoxWith_Notice titled => PopupHudMessageBoxWith.Show(titled),
            PopupHudMessageBoxBoss_Notice boss => PopupHudMessageBoxBoss.Show(boss),
            PopupHudZoneNotify_Notice zone => PopupHudZoneNotify.Show(zone),
            PopupHudMessageGetItem_Notice item => PopupHudMessageGetItem.ShowMsg(item),
            PopupFountainMessage_Notice fountain => PopupFountainMessage.ShowUI(fountain),
            PopupAchievementMessage_Notice achievement => PopupAchievementMessage.Show(achievement),
            _ => null,
        };
    }

    void HideCurrent()
    {
        if (currentUI != null && currentUI.IsShow)
            currentUI.Hide();
        currentUI = null;
    }

    void ClearData()
    {
        _notices.Clear();
        _current = null;
        saveList.Clear();
    }
}
