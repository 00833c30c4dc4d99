using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Stores alarms, such as new items, requests and unclaimed rewards.</summary>
public partial class AlarmManager : iContents
{
    public enum eAlarmType
    {
        None, ItemGain, ItemCooldownEnd, SkillLevelUp, SkillEnchant, FriendRequest, FriendRecommend, PartyRequest, PartyInvite, PartyRecommand,
        AchievementReward, QuestNew, QuestReward, GuildMemberJoin, GuildMemberSecession, GuildMemberBanish, GuildInvited, GuildMission, VehicleGain,
        MailGain, StatUpEnable, CollectionBook,
    }

    /// <param name="Id">key within <paramref name="alarmType"/>, such as an item's mId or a quest's id</param>
    /// <param name="count">is added to the count of a stored alarm with the same type and id</param>
    public record struct stAlarm(eAlarmType alarmType, int Id, long count = 0, object? obj = null, bool popupOpen = false, bool immediatelyOpen = false)
    {
        public readonly long GetKey() => AlarmManager.GetKey(alarmType, Id);
    }

    /// <summary>Number of alarms at which a new alarm with a popup replaces an old one.</summary>
    const int LINE_MAX = 20;

    readonly Dictionary<long, stAlarm> _alarms = [];

    public static AlarmManager instance => ContentsManager.Get<AlarmManager>(eContentsType.AlarmManager)!;

    public static long GetKey(eAlarmType type, int id) => ((long)type << 32) | (uint)id;

    public void AddAlarm(stAlarm alarm)
    {
        if (alarm.alarmType == eAlarmType.None || alarm.Id == 0)
            return;
        // Before adding an alarm with a popup to a full list, remove an arbitrary alarm. Badges no longer count it.
        if (alarm.popupOpen && _alarms.Count == LINE_MAX)
            _alarms.Remove(_alarms.Keys.First());
        if (_alarms.TryGetValue(alarm.GetKey(), out var stored))
            alarm.count += stored.count;
        _alarms[alarm.GetKey()] = alarm;
        if (alarm.popupOpen)
            AlarmPopupManager.instance.PushAlarm(alarm);
        if (GetData(alarm) is { Length: > 0 } text)
            ChatManager.Instance.SystemNotifyOnBoth(text, eChatType.System);
        RefreshBadges();
    }

    public void DeleteAlarm(long key)
    {
        if (_alarms.Remove(key))
            RefreshBadges();
    }

    public void DeleteAlarm(eAlarmType type, int id) => DeleteAlarm(GetKey(type, id));

    public void DeleteAlarm(eAlarmType type)
    {
        List<long> keys = [.. _alarms.Where(entry => entry.Value.alarmType == type).Select(static entry => entry.Key)];
        foreach (var key in keys)
            DeleteAlarm(key);
    }

    public List<stAlarm> GetAlarm(eAlarmType type) => [.. _alarms.Values.Where(alarm => type == eAlarmType.None || alarm.alarmType == type)];

    /// <summary>Whether there is an alarm of a type. <see cref="eAlarmType.None"/> stands for any type.</summary>
    public bool HasAlarm(eAlarmType type) => _alarms.Values.Any(alarm => type == eAlarmType.None || alarm.alarmType == type);

    public bool HasQuestAlarmForBadge() => Total(eAlarmType.QuestReward) + Total(eAlarmType.AchievementReward) > 0;

    public bool HasCollectionAlarmForBadge() => Total(eAlarmType.CollectionBook) > 0;

    /// <summary>Returns the chat message of an alarm; empty if its type has none.</summary>
    public string GetData(stAlarm alarm) => (alarm.alarmType, alarm.obj) switch
    {
        (eAlarmType.ItemCooldownEnd, Item item) => WithItemName("UIDashBoardSkillEffectTerminated", item.itemId),
        (eAlarmType.FriendRequest, Friend friend) => Localization.Format("UIDashBoardFriendRequest", friend.targetName),
        (eAlarmType.FriendRecommend, string text) => Localization.Format("UIPostCount", text, alarm.count),
        (eAlarmType.PartyRequest, CharacterDisplay member) => Localization.Format("UIDashBoardPartyInvitation", member.name),
        // Shows the inviting player's level, which Id contains for this type.
        (eAlarmType.PartyInvite, string name) => Localization.Format("UIDashBoardPartyInvitation", Localization.Format("UILevelCount", alarm.Id) + name),
        (eAlarmType.GuildMemberJoin, GuildMember member) => Localization.Format("UIDashBoardNewMemberinGuild", member.charName),
        (eAlarmType.GuildMemberSecession, GuildMember member) => Localization.Format("UIDashBoardQuitMemberinGuild", member.charName),
        (eAlarmType.GuildMemberBanish, GuildMember member) => Localization.Format("UIDashBoardBanishedMemberinGuild", member.charName),
        // Treats modelId as an item id. No code adds this alarm.
        (eAlarmType.VehicleGain, HorseModelData mount) => WithItemName("UIDashBoardAcquiringViehicle", mount.modelId),
        (eAlarmType.MailGain, MailHeader mail) => Localization.Format("UIDashBoardGotMail", mail.senderName),
        _ => "",
    };

    public override void OnInstall() => _alarms.Clear();

    public override void OnUninstall() => _alarms.Clear();

    /// <summary>Clears the alarms in the lobby, where the player may select another character.</summary>
    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            _alarms.Clear();
    }

    static string WithItemName(string textKey, int itemId) =>
        DataManager.Instance.GetItemData(itemId) is { } row ? Localization.Format(textKey, Localization.Get(row.itemName)) : "";

    static void RefreshBadges()
    {
        WidgetHudBtn.RefreshBadgeCard();
        WidgetMenu.RefreshBadgeCard();
    }

    long Total(eAlarmType type) => _alarms.Values.Where(alarm => alarm.alarmType == type).BoundedSum(alarm => alarm.count);
}
