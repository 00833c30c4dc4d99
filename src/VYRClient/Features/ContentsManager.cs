/*
 * Owns one manager per eContentsType and passes game events on to them. A manager is created by
 * the first Get for its type, or at the latest by OnZoneEnter, which fills the slots that are
 * still empty. Scene and player events arrive through the triggers that OnWake subscribes to,
 * while zone, spawn and frame events come in through public methods. All of them go through
 * ContentsEvent, which calls the managers in the order of the enum.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Creates the managers of most features, and keeps them until the game restarts.</summary>
public partial class ContentsManager : SingletonComponentDontDestroy<ContentsManager>, IEachFrame
{
    static readonly Action<iContents> _onUpdate = static contents => contents.OnUpdate();

    /// <summary>
    /// Indexed by the enum value. An entry is null until AddContents fills it, and again after
    /// RemoveContents.
    /// </summary>
    readonly iContents?[] contentsList = new iContents?[(int)eContentsType.__MAX__];

    /// <summary>The manager of a type, or null if it was not created yet.</summary>
    public iContents? this[eContentsType type] => IsSlot(type) ? contentsList[(int)type] : null;

    /// <summary>Returns or creates the manager of a type. Null if that manager is not a <typeparamref name="T"/>.</summary>
    public static T? Get<T>(eContentsType type) where T : iContents
    {
        var contents = Instance;
        if (contents[type] is null)
            contents.AddContents(type);
        // The result is null in two cases: Create knows no manager for the type, or the manager is
        // of another class than T.
        return contents[type] as T;
    }

    public void AddContents(eContentsType type)
    {
        // A filled slot is left alone, so repeated calls neither replace a manager nor install it
        // twice.
        if (!IsSlot(type) || contentsList[(int)type] is not null)
            return;
        var contents = Create(type);
        if (contents is null)
            return;
        // Stores the manager first, so that Install can look it up.
        contentsList[(int)type] = contents;
        contents.Install(this);
    }

    [PublicAPI]
    public void RemoveContents(eContentsType type)
    {
        if (this[type] is not { } contents)
            return;
        // Uninstall runs while the manager is still in its slot, so code that it calls can still
        // look it up. With the slot cleared first, such a lookup through Get would create a new
        // manager.
        contents.Uninstall();
        contentsList[(int)type] = null;
    }

    [PublicAPI]
    public void RemoveAllContents()
    {
        for (var type = eContentsType.None; type < eContentsType.__MAX__; type++)
            RemoveContents(type);
        // Ends the coroutines that managers started through SetCoroutine, which run on this
        // component and would outlive their managers.
        StopAllCoroutines();
    }

    /// <summary>Starts a coroutine for a manager, because managers are not components.</summary>
    public Coroutine? SetCoroutine(IEnumerator routine) => StartCoroutine(routine);

    public void ResetCoroutine(Coroutine? coroutine) => StopCoroutine(coroutine);

    /// <summary>Runs the action for every manager. Logs exceptions and continues.</summary>
    public void ContentsEvent(Action<iContents> action)
    {
        // Reads the slots one by one as it goes. If an action creates a manager in a later slot,
        // this pass still reaches it, but one in an earlier slot has to wait for the next event.
        foreach (var contents in contentsList)
        {
            if (contents is null)
                continue;
            // The try block is inside the loop, so a manager that throws does not keep the event
            // from those after it.
            try
            {
                action(contents);
            }
            catch (Exception failure)
            {
                ThrottledErrorLog.Write(contents.GetType().Name, failure);
            }
        }
    }

    /// <summary>Notifies all managers that the player entered a zone. First creates missing managers.</summary>
    public void OnZoneEnter(SC_ZoneEnter news)
    {
        // Fills all slots before the event goes out, so that managers created here also receive
        // this OnZoneEnter. Types without a case in Create stay null and are skipped.
        for (var type = eContentsType.None; type < eContentsType.__MAX__; type++)
            AddContents(type);
        ContentsEvent(contents => contents.OnZoneEnter(news));
    }

    public void OnSpawn(SC_ZoneMySpawn news, bool isFirst) => ContentsEvent(contents => contents.OnSpawn(news, isFirst));

    public void OnZoneLeave() => ContentsEvent(static contents => contents.OnZoneLeave());

    public void EachFrame() => ContentsEvent(_onUpdate);

    protected override void OnWake()
    {
        // Each subscription here needs its counterpart in OnDestroyed, or the triggers would go on
        // calling a destroyed component.
        var trigger = EventManager.Trigger;
        trigger.GetSceneTrigger().onScene += OnSceneChange;
        trigger.GetUnitTrigger().onCreatePlayer += OnCreatePlayer;
        trigger.GetUnitTrigger().onDeletePlayer += OnDeletePlayer;
    }

    protected override void OnDestroyed()
    {
        // Touches the triggers only while EventManager is installed.
        if (EventManager.IsInstall)
        {
            var trigger = EventManager.Trigger;
            trigger.GetSceneTrigger().onScene -= OnSceneChange;
            trigger.GetUnitTrigger().onCreatePlayer -= OnCreatePlayer;
            trigger.GetUnitTrigger().onDeletePlayer -= OnDeletePlayer;
        }
        base.OnDestroyed();
    }

    void OnSceneChange(eSceneType sceneType, eSceneTriggerType type, int zoneID)
    {
        // Trigger types other than Load and Unload are ignored.
        if (type == eSceneTriggerType.Load)
            ContentsEvent(contents => contents.OnSceneLoad(sceneType, zoneID));
        else if (type == eSceneTriggerType.Unload)
            ContentsEvent(contents => contents.OnSceneUnload(sceneType, zoneID));
    }

    void OnCreatePlayer(int zid, int chaid) => ContentsEvent(contents => contents.OnCreatePC(zid, chaid));

    void OnDeletePlayer(int zid, int chaid) => ContentsEvent(contents => contents.OnDeletePC(zid, chaid));

    /// <summary>
    /// Excludes __MAX__ because it is the length of the array, so its index would be one past the
    /// end.
    /// </summary>
    static bool IsSlot(eContentsType type) => type is >= eContentsType.None and < eContentsType.__MAX__;

    /// <summary>
    /// A new feature needs a case here as well as its enum value. Without the case its slot stays
    /// empty and Get returns null.
    /// </summary>
    static iContents? Create(eContentsType type) => type switch
    {
        eContentsType.Shard => new ShardManager(),
        eContentsType.Guild => new GuildManager(),
        eContentsType.Shop => new ShopManager(),
        eContentsType.Achievement => new AchievementManager(),
        eContentsType.WebEvent => new WebEventManager(),
        eContentsType.Skill => new SkillManager(),
        eContentsType.Inventory => new InventoryManager(),
        eContentsType.Guildwar => new Guildwar(),
        eContentsType.Chat => new ChatManager(),
        eContentsType.Party => new PartyManager(),
        eContentsType.Community => new CommunityManager(),
        eContentsType.Manor => new ManorManager(),
        eContentsType.Mail => new MailManager(),
        eContentsType.Alliance => new AllianceManager(),
        eContentsType.Craft => new ItemCraftManager(),
        eContentsType.AlarmManager => new AlarmManager(),
        eContentsType.AlarmPopupManager => new AlarmPopupManager(),
        eContentsType.Dungeon => new DungeonManager(),
        eContentsType.FreeTeleportManager => new FreeTeleportManager(),
        eContentsType.QuickSlot => new QuickSlotManager(),
        eContentsType.Pet => new PetManager(),
        eContentsType.Ranking => new RankingUIManager(),
        eContentsType.BMShop => new BMShopManager(),
        eContentsType.StatRune => new StatRuneManager(),
        eContentsType.Auction => new AuctionManager(),
        eContentsType.GuildRaid => new GuildRaidManager(),
        eContentsType.Siege => new SiegeManager(),
        eContentsType.Collosseum => new ColosseumManager(),
        eContentsType.WorldRaid => new WorldRaidManager(),
        eContentsType.CollectionBook => new CollectionManager(),
        eContentsType.Wish => new WishManager(),
        _ => null,
    };
}
