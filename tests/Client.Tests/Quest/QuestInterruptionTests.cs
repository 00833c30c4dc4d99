using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Plays the tutorial and the start of the story, and interrupts each activity of each step with a mishap, such as a death or a lost connection. The
/// player loses nothing by it, and sees at once how to go on. For the whole story with all mishaps, or with those whose name contains a word:
/// <c>STORY=all dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -class '*QuestInterruptionTests'</c>
/// </summary>
public sealed class QuestInterruptionTests : StoryGame
{
    const int FirstHuntOfTheStory = 10022;
    const float LongestSearch = 5;

    static readonly string? Wanted = Environment.GetEnvironmentVariable("STORY");
    static readonly string[] Often = ["death", "lost connection", "kill"], Seldom = ["new start", "lost answers", "kill after death", "lost connection after death"];

    /// <summary>Buttons that revive a dead hero or leave a raid. The first ones close a tutorial, NPC talk or letter that may cover the others.</summary>
    static readonly string[] WaysBack =
        ["btn_skip", "awaken_npc_talk_touch_rect", "npc_talk_touch_rect", "mail_fade_in", "btn_ok2", "PopupHudRestart/btn_exit", "btn_restartstartpoint"];

    /// <summary>Number of rewards that the server has paid, by quest id.</summary>
    readonly Dictionary<int, int> _paid = [];

    /// <summary>Whether the zone is an instance, where the tracker shows only the instance's own quests.</summary>
    static bool IsInInstance => SceneLoader.Instance.GetZoneData()!.IsInstanceDungeon();

    bool IsInPlay => Stage.IsPlaying && Stage.Server.Players.Any(static player => player is { BotPlayer: null, IsInZone: true, Actor.IsSpawned: true });

    /// <summary>The player's current step on the server. Tutorial steps go first, because the story's first step exists from the start.</summary>
    Quest? Current =>
        Player.Character.TutorialSteps.Find(static step => !step.IsCompletedQuest()) ?? Player.Character.Quests.Find(static quest => quest.questData is EpicQuestData);

    public static TheoryData<string> Mishaps() => Wanted is null ? [.. Often] : [.. Often.Concat(Seldom).Where(static mishap => Wanted == "all" || mishap.Contains(Wanted))];

    [Theory, MemberData(nameof(Mishaps))]
    public void A_death_disconnection_or_restart_during_a_quest_loses_no_progress_or_items(string mishap)
    {
        Enter(new Hero { ZoneId = Hill });
        Prepare();
        HashSet<(int, string)> struck = [];
        var play = StoryPlayer.PlayUntil(static () => false, mayMissTargets: true).GetEnumerator();
        while (!IsAtEnd())
        {
            if (IsInPlay && Current is { } next)
                PassDoor(next.questData);
            play.MoveNext();
            Frames(1, 0.1f);
            if (Doing() is not { } deed || (mishap == "death" && !IsInPlay) || Current is not { } step)
                continue;
            var isFirstTime = struck.Add((step.questId, deed));
            if (!isFirstTime)
                continue;
            var id = step.questId;
            var count = step.progressCount;
            var gold = Purse;
            var goods = Goods();
            var isLesson = deed.StartsWith("lesson", StringComparison.Ordinal);
            var where = $"{mishap} in {step.questId}, {deed}";
            Befall(mishap);
            FindGuidance(where);
            Pass(1);
            play = StoryPlayer.PlayUntil(static () => false, mayMissTargets: true).GetEnumerator();
            if (!IsInPlay)
                continue;
            Assert.True(Current!.questId >= id, $"{where}: back to {Current.questId}");
            // Compares progress, gold and items, except in tutorials, where the player buys and uses items.
            if (Current.questId == id && !isLesson)
            {
                Assert.True(Current.progressCount >= count && Purse >= gold, $"{where}: {count} and {gold} gold became {Current.progressCount} and {Purse}");
                Assert.All(goods, stack => Assert.True(Goods().GetValueOrDefault(stack.Key) >= stack.Value, $"{where}: item {stack.Key} is lost"));
            }
            AssertAgreement(where);
        }
        Assert.DoesNotContain(_paid, static step => step.Value > 1);

        static bool IsAtEnd() => Wanted is null
            ? Stage.IsPlaying && StoryPlayer.Step?.questId == FirstHuntOfTheStory
            : Manager.IsCompleteQuest(LastStep);
    }

    /// <summary>Counts the player's items by id, without potions, which are used up while a fight goes on.</summary>
    Dictionary<int, long> Goods() => Player.Character.Backpack.Concat(Player.Character.Equipment)
        .Where(static stack => stack.Row.itemType != eItemType.HealingPotion)
        .GroupBy(static stack => stack.itemId)
        .ToDictionary(static stacks => stacks.Key, static stacks => stacks.Sum(stack => stack.count));

    /// <summary>Asserts that client and server have the same items, money, stats and quest progress. Retries for two seconds, because a message may still be on its way.</summary>
    void AssertAgreement(string where)
    {
        for (var tries = 20; ; tries--)
        {
            try
            {
                AssertBothSidesAgree();
                AssertCountsAgree();
                return;
            }
            catch (Xunit.Sdk.XunitException) when (tries > 0)
            {
                Frames(1, 0.1f);
            }
            catch (Xunit.Sdk.XunitException trouble)
            {
                Assert.Fail($"{where}: {trouble.Message}");
            }
        }
    }

    /// <summary>Returns the player's current activity; null if the hero is idle or dead.</summary>
    string? Doing()
    {
        if (LoadingManager.IsShow && Stage.Server.FindPlayer(AccountInfo.Instance.charGuId) is not null)
            return "loading";
        if (!IsInPlay || StoryPlayer.Step is not { } step || Me.GetCharacterAi().IsDead())
            return null;
        return UIManager.Shown<PopupHudQuestComplete>() != null ? "reward"
            : UIManager.Shown<PopupHudQuestNew>() != null ? "offer"
            : Stage.Tutorial is { CurrentSceneNumber: > 1 and var scene } ? Lesson(scene)
            : UI.isTalkingNPC ? "talk"
            : UI.isCollecting ? "gathering"
            : Me.IsFlight ? "flight"
            : !ZonePlayer.Instance.isCanInputcontrol ? "scene"
            : IsHalfDone() ? "half done"
            : IsAutoQuestWalk() ? "way"
            : null;

        bool IsHalfDone() => step.progressCount > 0 && step.progressCount * 2 >= step.questData.completeValue && !step.IsCompletedQuest();
        static bool IsAutoQuestWalk() => Tracker.IsAutoQuest() && ZonePlayer.Instance.currentState == ZonePlayer.eState.Move;
        static string Lesson(int scene) => Wanted is null ? "lesson" : $"lesson {scene}";
    }

    /// <summary>Waits until a quest card, an NPC talk or another part of the UI shows the player how to go on.</summary>
    void FindGuidance(string where)
    {
        for (var searched = 0f; !IsGuided(); searched += LoadingManager.IsShow ? 0 : 0.1f)
        {
            Assert.True(searched < LongestSearch, $"{where}: nothing tells how to go on. To be seen: {string.Join(" | ", ScreenQuery.Texts())}");
            Frames(1, 0.1f);
        }

        static bool IsGuided()
        {
            if (!Stage.IsPlaying || Me.GetCharacterAi().IsDead())
                return false;
            if (Stage.Tutorial != null || UI.isTalkingNPC || Me.IsFlight || !ZonePlayer.Instance.isCanInputcontrol)
                return true;
            if (UIManager.Shown<PopupHudQuestComplete>() != null || UIManager.Shown<PopupHudQuestNew>() != null || ScreenQuery.Objects("mail_fade_in").Count > 0)
                return true;
            return StoryPlayer.Step?.IsGetReward() == true || Tracker.FindQuestCards().Exists(IsCardOfStep);
        }

        static bool IsCardOfStep(CardHudQuest card) => (card.curQuest == StoryPlayer.Step || IsInInstance) && ScreenQuery.CanBePressed(card.Object);
    }

    void Befall(string mishap)
    {
        if (IsInPlay && mishap.EndsWith("death", StringComparison.Ordinal))
        {
            Stage.Run(() => Stage.Server.Fight.Slay(Player.Actor, killer: null));
            Pass(1);
        }
        if (mishap == "death")
        {
            // Presses the buttons of WaysBack until the hero is alive, because a cutscene that begins can hide a button and swallow a press.
            Until(() =>
            {
                if (WaysBack.SelectMany(ScreenQuery.Objects).FirstOrDefault(ScreenQuery.CanBePressed) is { } button)
                    Press(button);
                return IsInPlay && !Me.GetCharacterAi().IsDead();
            }, 60);
        }
        else if (mishap.StartsWith("lost", StringComparison.Ordinal))
        {
            Pipe.IsMute = mishap == "lost answers";
            Pass(0.3f);
            Pipe.IsMute = false;
            Stage.CutConnection();
            Reconnect();
        }
        else
        {
            StartAnew(isKilled: mishap.StartsWith("kill", StringComparison.Ordinal));
        }
    }

    /// <summary>Accepts each offer to reconnect, and restarts the game if a box offers nothing else.</summary>
    void Reconnect()
    {
        while (true)
        {
            Until(() => IsInPlay || IsBoxShown || Scenes.Find<LoadingManager>() is { msgBox.Object.Active: true });
            if (Scenes.Find<LoadingManager>() is { msgBox: { } question } && question.Object.Active)
            {
                if (question.goBtnOK == null || !question.goBtnOK.Active)
                    break;
                question.OnClickOk();
            }
            else if (!IsBoxShown)
                return;
            else if (ScreenQuery.Objects("btn_ok2") is [])
                break;
            else
                Click("btn_ok2");
            Pass(0.3f);
        }
        StartAnew(isKilled: false);
    }

    void StartAnew(bool isKilled)
    {
        LogInAnew(isKilled, new Hero { ZoneId = 0 });
        Prepare();
    }

    void Prepare()
    {
        MakeFightsShort();
        Pipe.Overhear = message =>
        {
            if (message is SC_QuestReward { result: eCommonResult.Success, questId: var id })
                _paid[id] = _paid.GetValueOrDefault(id) + 1;
        };
    }
}
