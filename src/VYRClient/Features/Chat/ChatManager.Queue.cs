/*
 * Shows banners one after another, by priority and then by age. The Add methods wrap their values
 * in a notice; SetMsg gives it an order and a number, queues it and starts coShow unless that is
 * already running. coShow takes notices until the queue is empty, and each replaces the banner
 * before it. Achievements earned while their window is open wait in saveList until PopAchievement
 * is called for their quest type.
 */
using System.Collections;
using VYRShareLib;

namespace VYRClient;

// Queue that shows banners one at a time.
public partial class ChatManager
{
    /// <summary>
    /// Seconds that coShow waits after each notice, whatever show time the notice itself carries.
    /// </summary>
    const float defaultTime = 3;

    /// <summary>
    /// The smallest pair comes out first: order 1 with number 7 precedes order 2 with number 3. The
    /// number is needed because PriorityQueue does not keep equal priorities in order of arrival.
    /// </summary>
    readonly PriorityQueue<BaseNotice, (eNoticeOrder, long)> _notices = new();

    /// <summary>Ids of achievements whose banners must wait until a window closes.</summary>
    readonly List<int> saveList = [];

    UIBase? currentUI;
    /// <summary>
    /// ClearData leaves this counter alone, so later notices still get higher numbers.
    /// </summary>
    long noticeIdx;

    /// <summary>Whether <see cref="coShow"/> is running.</summary>
    bool roof;

    /// <summary>
    /// A missing table or an unlisted type gives Order6. The cast does not check the table's value;
    /// SetNotice does that.
    /// </summary>
    public static eNoticeOrder GetOrder(eNoticeType type) =>
        DataManager.Instance.loaderChatOption._dicNoticeOrder?.GetValueOrDefault((short)type) is { } row ? (eNoticeOrder)row.order : eNoticeOrder.Order6;

    public void AddPopupHudMessageBoxWith(string? title, string? text, float showTime) =>
        SetMsg(eNoticeType.PopupHudMessageBoxWith, new PopupHudMessageBoxWith_Notice { title = title, msg = text, time = showTime });

    public void AddPopupHudMessageBoxBoss(string? title, string? text) =>
        SetMsg(eNoticeType.PopupHudMessageBoxBoss, new PopupHudMessageBoxBoss_Notice { title = title, msg = text });

    public void AddPopupHudZoneNotify(int zoneId, int areaId) =>
        SetMsg(eNoticeType.PopupHudZoneNotify, new PopupHudZoneNotify_Notice { zoneId = zoneId, areaId = areaId });

    public void AddPopupHudMessageGetItem(string? text, float showTime, int delayTime) =>
        SetMsg(eNoticeType.PopupHudMessageGetItem, new PopupHudMessageGetItem_Notice { msg = text, showTime = showTime, delayTime = delayTime });

    public void AddPopupFountainMessage(string? name, long gold, int itemId, int buff, long dia, eFountainType type) =>
        SetMsg(eNoticeType.PopupFountainMessage, new PopupFountainMessage_Notice { name = name, gold = gold, itemId = itemId, buff = buff, dia = dia, type = type });

    public void AddPopupAchievementMessage(int achievementId)
    {
        if (DataManager.Instance.GetAchievementData(achievementId) is not { } row)
            return;
        var mustWait = IsSave(row.questType);
        if (mustWait)
            saveList.Add(achievementId); // PopAchievement shows it when the window closes
        else
            SetMsg(eNoticeType.PopupAchievementMessage, new PopupAchievementMessage_Notice { _achievementId = achievementId });
    }

    /// <summary>Queues the banners of the achievements in <see cref="saveList"/> that have this quest type.</summary>
    public void PopAchievement(eQuestType type)
    {
        var waiting = GetAchievementInList(type); // a new list, so the loop may change saveList
        foreach (var id in waiting)
        {
            RemoveAchievementInList(id);
            // Call PopAchievement once the window no longer counts as shown, because otherwise
            // this call puts the id back into saveList.
            AddPopupAchievementMessage(id);
        }
    }

    List<int> GetAchievementInList(eQuestType type) => saveList.FindAll(id => DataManager.Instance.GetAchievementData(id)?.questType == type);
    /// <summary>
    /// Removes one occurrence, which matches the loop in PopAchievement: an id saved twice is also
    /// visited twice.
    /// </summary>
    void RemoveAchievementInList(int achievementId) => saveList.Remove(achievementId);
    BaseNotice? GetNotice() => _notices.TryDequeue(out var notice, out _) ? notice : null;

    /// <summary>Whether an achievement's banner must wait, because the window for its quest type is still open.</summary>
    static bool IsSave(eQuestType type) => type switch
    {
        eQuestType.EnchantItemSucess or eQuestType.EnchantItemFail or eQuestType.EnchantItemTryCount => UIManager.IsShown<WindowEnchant>(),
        eQuestType.ShardEnchantNumSuccess or eQuestType.ShardEnchantTypeSuccess or eQuestType.ShardEnchantTypeTryCount =>
            UIManager.IsShown<WindowShardEnchant>(),
        eQuestType.PetMix or eQuestType.PetAwakenTryCount or eQuestType.PetAwakenSuccess => UIManager.IsShown<WindowPet>(),
        _ => false,
    };

    void SetMsg(eNoticeType type, BaseNotice notice)
    {
        notice.noticeType = type;
        // Must be set before SetNotice, which uses it as the queue key. StartShow comes last,
        // because it does nothing while the queue is empty.
        notice.order = GetOrder(type);
        SetNotice(notice);
        StartShow();
    }

    /// <summary>Queues a notice by its priority. Drops it if <see cref="eNoticeOrder"/> lacks this priority.</summary>
    void SetNotice(BaseNotice notice)
    {
        notice.idx = noticeIdx;
        noticeIdx++;
        if (Enum.IsDefined(notice.order))
            _notices.Enqueue(notice, (notice.order, notice.idx));
    }

    void StartShow()
    {
        // A running coShow finds new notices by itself. A second one would replace banners before
        // their time is over.
        var isShowing = roof;
        if (isShowing || _notices.Count == 0)
            return;
        roof = true; // until coShow has shown all notices
        StartCoroutine(coShow());
    }

    IEnumerator coShow()
    {
        // Takes the next notice only after the wait, so an urgent one that arrives meanwhile
        // overtakes older ones but does not interrupt the current banner.
        while (GetNotice() is { } notice)
        {
            ShowNotice(notice);
            // Also waits after the last notice, and one that arrives during this wait is still
            // shown by this loop.
            yield return Waiters.Seconds(defaultTime);
        }
        roof = false; // coShow is no longer running
    }

    void ShowNotice(BaseNotice notice)
    {
        HideCurrent();
        // Chooses by the notice's class, not by noticeType. A new class needs a line here, or its
        // turn passes with no banner.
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
        // The banner may already be gone or hidden by the time the next one is due.
        if (currentUI != null && currentUI.IsShow)
            currentUI.Hide();
        currentUI = null;
    }

    /// <summary>
    /// Leaves roof unchanged, because a running coShow finds the queue empty after its wait and
    /// resets it. The banner on screen is not hidden here.
    /// </summary>
    void ClearData()
    {
        _notices.Clear();
        saveList.Clear();
    }
}
