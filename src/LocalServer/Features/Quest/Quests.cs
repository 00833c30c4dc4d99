using VYRShareLib;

namespace LocalServer;

/// <summary>Adds, renews and removes the quests of characters.</summary>
public sealed class Quests
{
    /// <summary>Levels that players have just reached. A level's quests open after the client knows it.</summary>
    readonly List<(Player Player, int Level)> _newLevels = [];

    internal Quests(GameServer server)
    {
        server.CharacterSelected += static player => player.Session!.QuestZoneId = 0;
        server.Selecting += (player, reply) => reply.questList = [.. player.Character.Quests, .. InstanceQuests.ToResume(player)];
        // Stops the quests, which could otherwise count the next character's events.
        server.WentOffline += static player => player.QuestEvents = new();
        // Subscribes the quests before Spawned, because they must also count rewards received on entering.
        server.World.Entering += (player, _) => SubscribeAll(player);
        server.World.Spawned += BeginCounting;
        server.Schedule.DayTurned += player => Renew(player, eQuestCategory.Daily);
        server.Schedule.WeekTurned += player => Renew(player, eQuestCategory.Weekly);
        server.PlayerEvents.On(PlayerEventKind.ReachedLevel, playerEvent =>
        {
            if (playerEvent.Player.BotPlayer is null)
                _newLevels.Add((playerEvent.Player, playerEvent.Id));
        });
        server.World.Leaving += OpenQuestsOfNewLevels;

        QuestCounting.Register(server);
        QuestFailures.Register(server);
        QuestSteps.Register(server);
        QuestRewards.Register(server);
        QuestTeleports.Register(server);
        WantedQuests.Register(server);
        InstanceQuests.Register(server);
    }

    /// <summary>Raised after a player's quests subscribe to a new <see cref="Player.QuestEvents"/>, so that other features can too. Not raised for bots.</summary>
    public event Action<Player>? Subscribing;

    internal static IEnumerable<QuestData> Rows => ServerTables.All.loaderQuest.GetQuestDatas();

    /// <summary>Starts the given quests from the beginning, and notifies the client.</summary>
    public static void Add(Player player, params int[] questIds)
    {
        foreach (var id in questIds)
        {
            var quest = AddRecord(player, id);
            TutorialItems.Prepare(player, quest.questData);
        }
        Send(player, new SC_QuestAdd { questList = [.. questIds] });
    }

    /// <summary>Removes a player's quest, and notifies the client.</summary>
    public static void Remove(Player player, int questId)
    {
        if (Drop(player, questId))
            Send(player, new SC_QuestRemove { questList = [questId] });
    }

    /// <summary>Sends a message about quests once the player has spawned, because clients would ignore it earlier.</summary>
    public static void Send(Player player, IPacket news) => player.SendInventoryUpdate(news);

    /// <summary>Adapts a character's saved quests to the tables when it is selected, then counts dungeons won and manor battles fought in its absence.</summary>
    internal void CatchUp(Player player)
    {
        // Must run once, before the counting: a second run would restart quests that fail on a disconnect, and lose their new progress.
        SyncWithTables(player);
        var won = player.Character.WonWhileAway;
        var battles = player.Character.BattlesWhileAway;
        if (won.Count + battles.Count == 0)
            return;
        SubscribeAll(player);
        foreach (var zoneId in won.Where(id => ServerTables.All.GetZoneSettingData(id) is not null))
            player.Server.PlayerEvents.CatchUp(player, PlayerEventKind.ClearedDungeon, zoneId);
        battles.ForEach(player.QuestEvents.OnManorBattle);
        won.Clear();
        battles.Clear();
        // Stops counting until the player enters a zone.
        player.QuestEvents = new();
        player.Save();
    }

    /// <summary>Starts the quests of newly reached levels. Call it only after clients were notified of the levels.</summary>
    /// <param name="leaver">a player who is leaving his zone, to start only his quests; null for all players</param>
    internal void OpenQuestsOfNewLevels(Player? leaver = null)
    {
        var next = 0;
        while (next < _newLevels.Count)
        {
            var (player, level) = _newLevels[next];
            var mustWait = leaver is not null && player != leaver;
            if (mustWait)
            {
                next++;
                continue;
            }
            // Removes the level before OnLevel, which can add further levels to the list.
            _newLevels.RemoveAt(next);
            try
            {
                OnLevel(player, level);
            }
            catch (Exception error)
            {
                player.Server.Servers.Log.Error($"The quests of level {level} failed: {error}");
            }
        }
    }

    /// <summary>Adds a quest, or resets its progress. Does not notify the client.</summary>
    internal static Quest AddRecord(Player player, int questId, eQuestRunState state = eQuestRunState.Running)
    {
        Drop(player, questId);
        var quest = new Quest();
        quest.SetupQuest(ServerTables.All.GetQuestData(questId) ?? throw new ArgumentException($"Unknown quest {questId}"));
        quest.state = (sbyte)state;
        player.Character.Quests.Add(quest);
        if (quest.questData.behaviour is { Length: > 0 } graph)
            Scenarios.Reset(player, graph);
        Subscribe(player, quest);
        player.Save();
        return quest;
    }

    internal static bool Drop(Player player, int questId)
    {
        if (player.FindQuest(questId) is not { } quest)
            return false;
        player.QuestEvents.UnsubcribeQuest(quest);
        player.Character.Quests.Remove(quest);
        player.Save();
        return true;
    }

    /// <summary>Adapts saved quests to the tables without notifying the client. Replaces those that fail on a disconnect, and clears subscriptions.</summary>
    static void SyncWithTables(Player player)
    {
        // Removes all earlier subscriptions. SubscribeAll adds those of the remaining quests again.
        player.QuestEvents = new();
        if (player.BotPlayer is not null)
            return;
        // The next two steps need the table rows. A failed quest's replacement can make other quests not due.
        LinkTables(player);
        FailDisconnected(player);
        AddDueRecords(player);
    }

    /// <summary>Replaces the quests that fail on a disconnect by those at which their chains start again.</summary>
    static void FailDisconnected(Player player)
    {
        foreach (var quest in player.Character.Quests.FindAll(quest => QuestFailures.CanFail(quest, eQuestFailType.Disconnect)))
        {
            Drop(player, quest.questId);
            AddRecord(player, quest.questData.failQuestId);
        }
    }

    static void AddDueRecords(Player player)
    {
        foreach (var row in Rows)
        {
            // Tests each quest after the earlier ones were added: a new epic quest makes the other epic quests not due.
            if (IsDue(player, row))
                AddRecord(player, row.questId);
        }
    }

    static void LinkTables(Player player)
    {
        foreach (var saved in (List<Quest>[])[player.Character.Quests, player.Character.TutorialSteps])
        {
            foreach (var quest in saved)
                quest.questData = ServerTables.All.GetQuestData(quest.questId)!;
            saved.RemoveAll(static quest => quest.questData is null);
        }
    }

    static bool IsDue(Player player, QuestData row) => row switch
    {
        DailyQuestData or WeeklyQuestData => player.FindQuest(row.questId) is null,
        EpicQuestData { IsDefault: true } => !Holds(player, eQuestCategory.Epic),
        EventQuestData { IsDefault: true } => !Holds(player, eQuestCategory.Event) && row.requireLevel <= player.Character.Info.level,
        _ => false,
    };

    static bool Holds(Player player, eQuestCategory category) => player.Character.Quests.Exists(quest => quest.GetQuestCategory() == category);

    void BeginCounting(Player player)
    {
        if (player.BotPlayer is not null)
            return;
        var session = player.Session!;
        var cameFrom = session.QuestZoneId;
        session.QuestZoneId = player.Zone.Id;
        SubscribeAll(player);
        InstanceQuests.Begin(player);
        if (player.Zone.Instance is PartyRun run)
            InstanceQuests.CatchUp(player, run.ClearedWaves);
        if (cameFrom == 0)
            player.QuestEvents.OnCharacterSelect();
        else if (cameFrom != player.Zone.Id)
            QuestFailures.OnLeftZone(player, cameFrom);
    }

    void SubscribeAll(Player player)
    {
        if (player.BotPlayer is not null)
            return;
        player.QuestEvents = new();
        foreach (var quest in player.Character.Quests)
            Subscribe(player, quest);
        Subscribing?.Invoke(player);
    }

    static void Subscribe(Player player, Quest quest)
    {
        var isSubscribed = player.QuestEvents.GetQuest(quest.questId) == quest;
        if (isSubscribed || !quest.IsRunning() || quest.questData.requireLevel > player.Character.Info.level)
            return;
        if (quest.questData.behaviour is { Length: > 0 } graph)
            Scenarios.Allow(player, graph);
        if (quest.questData is EpicQuestData { deletedBehaviour: { Length: > 0 } farewell })
            Scenarios.Allow(player, farewell);
        // Removes the handlers of an earlier subscription.
        quest.ClearEvent();
        quest.OnRefresh += _ => player.Save();
        quest.OnCompleteQuest += _ => OnCompleted(player, quest);
        quest.OnFailQuest += (_, why, _) => QuestFailures.Fail(player, quest, why);
        player.QuestEvents.SubcribeQuest(quest);
    }

    static void OnCompleted(Player player, Quest quest)
    {
        Send(player, new SC_QuestComplete { questId = quest.questId });
        if (quest.questData.GetZoneQuestData() is { } wanted && WantedQuests.GuideOf(wanted) is { } guide)
            Add(player, guide.questId);
    }

    static void OnLevel(Player player, int level)
    {
        // Starts counting for the quests that require the new level.
        foreach (var quest in player.Character.Quests)
            Subscribe(player, quest);
        foreach (var row in Rows)
        {
            // Tests each quest after the earlier ones were added: a new epic quest makes the other epic quests not due.
            if (IsDue(player, row))
                Add(player, row.questId);
        }
        player.QuestEvents.Report(eQuestType.LevelUp, value: level);
    }

    void Renew(Player player, eQuestCategory category)
    {
        if (player.BotPlayer is not null)
            return;
        // Prepares the quests outside of a zone, where they may lack their table rows and subscriptions.
        if (!player.IsInZone)
        {
            LinkTables(player);
            SubscribeAll(player);
        }
        // Mails unclaimed rewards, because the reset replaces their quests.
        while (player.Character.Quests.Find(IsRewardOwed) is { } owed)
        {
            owed.NotifyGetReward();
            Send(player, new SC_QuestReward { questId = owed.questId });
            player.QuestEvents.OnQuestCompleted(category);
            MailSender.Send(player.Server, player.Character, eMailSubType.EpicQuest, ItemStacks.Of(Goods.Reward(player, owed.questData.rewardGroupId)), owed.questId);
        }
        // AddRecord also removes the old record of the quest.
        List<Quest> fresh = [.. Rows.Where(row => row.questCategory == category).Select(row => AddRecord(player, row.questId))];
        Send(player, new SC_QuestReset { category = category, quests = fresh });

        bool IsRewardOwed(Quest quest) => quest.GetQuestCategory() == category && quest.IsCompletedQuest() && !quest.IsGetReward();
    }
}
