using System.Collections;
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>
/// Plays the tutorial and the story with clicks and keys alone: follows quest cards, talks and tutorials, hunts with auto play and equips
/// better gear. It learns no skill and buys nothing, and fails when the story needs a higher level.
/// On foot it never uses a quest's teleport, and walks through the gates from zone to zone. It also walks if it lacks the gold or if there is no teleport.
/// </summary>
public static class StoryPlayer
{
    const float Glance = 0.3f, LongestStepSeconds = 400, LongestOnFoot = 1200, HuntingGround = 40, TalkingGround = 10, Reach = 8;

    /// <summary>Buttons that <see cref="StoryPlayer"/> presses as soon as they appear.</summary>
    static readonly string[] Prompts =
        ["btn_restartstartpoint", "btn_quest_accept", "btn_quest_reward_ok", "btn_nextpage", "btn_close2", "btn_accept", "btn_skip",
            "awaken_npc_talk_touch_rect", "npc_talk_touch_rect", "mail_fade_in"];

    /// <summary>The position of the gate from one zone to the next.</summary>
    static readonly Dictionary<(int From, int To), Vector3> Gates = new()
    {
        [(1, 2)] = new(194, 0, 101), [(2, 1)] = new(7, 0, 200), [(2, 3)] = new(394, 0, 200), [(3, 2)] = new(7, 0, 200), [(3, 4)] = new(206, 0, 383), [(4, 3)] = new(120, 0, 4),
    };

    static ZoneCharacterControl Me => ZonePlayer.OwnCharacter!;
    static WidgetHudQuest? Tracker => UIManager.Find<WidgetHudQuest>();

    /// <summary>The current quest of the tutorial, or else of the story.</summary>
    public static Quest? Step => SceneLoader.Instance.GetZoneData() is { isTutorial: true }
        ? QuestManager.Instance.GetQuests().FirstOrDefault(static quest => quest.questData is InstanceQuestData && !quest.IsCompletedQuest())
        : QuestManager.Instance.GetQuests().FirstOrDefault(static quest => quest.questData is EpicQuestData);

    /// <summary>Plays until the given quest has begun. Yields once a frame.</summary>
    public static IEnumerable PlayUntil(int questId) => PlayUntil(() => Stage.IsPlaying && Step?.questId == questId);

    /// <param name="mayMissTargets">whether the target of a tutorial's scene may be missing</param>
    public static IEnumerable PlayUntil(Func<bool> isDone, bool isOnFoot = false, bool mayMissTargets = false)
    {
        var played = 0;
        var began = Clock.Time;
        while (!isDone())
        {
            if (Stage.IsPlaying && Step is { } step)
            {
                if (step.questId != played)
                {
                    played = step.questId;
                    began = Clock.Time;
                }
                foreach (var frame in Stage.Tutorial != null ? Stage.FollowTutorial(mayMissTargets: mayMissTargets) : Act(step, isOnFoot))
                    yield return frame;
            }
            if (Clock.Time > began + (isOnFoot ? LongestOnFoot : LongestStepSeconds))
                throw new InvalidOperationException($"Step {played} hangs: {ZonePlayer.Instance.currentState} at {Me.Transform.Position}, {string.Join(" | ", ScreenQuery.Texts())}");
            for (var until = Clock.Time + Glance; Clock.Time < until && !isDone();)
                yield return null;
        }
    }

    static IEnumerable Act(Quest step, bool isOnFoot)
    {
        var row = step.questData;
        if (Button(Prompts) is { } prompt)
            return Click(prompt);
        // Closes wanted posters or a dungeon window that an extra click has opened: they delay the next tutorial, unless it explains the window.
        if (UIManager.Shown<PopupWanted>() != null || (UIManager.Shown<PopupDungeonEnter>() != null && row.behaviour != "Tutorials/DungeonEnter"))
            return Back();
        if (row.requireLevel > ZonePlayer.Instance.PCLevel)
            throw new InvalidOperationException($"Step {row.questId} waits for level {row.requireLevel}");
        var isHeroBusy = Me.GetCharacterAi().IsDead() || Me.IsFlight || !ZonePlayer.Instance.isCanInputcontrol || UIManager.Instance.isTalkingNPC;
        if (isHeroBusy || row.questAreaId == 0 || step.IsCompletedQuest() || Tracker is not { IsShow: true } tracker)
            return Nothing;
        var mustWalk = isOnFoot || !row.areaData!.isTeleport || Wallet.Gold < row.areaData.cost;
        if (!mustWalk && DistanceTo(row) > HuntingGround && Button("btn_teleport") is { } teleport)
            return Click(teleport);
        if (mustWalk && GateTo(row) is { } gate)
            return WalkTo(gate);
        if (tracker.IsAutoQuest())
            return Nothing;
        // Hunts with auto play if the tracker has no card for the quest: in an instance, the tracker shows only quests of the instance.
        if (tracker.FindQuestCards().Find(card => card.curQuest == step) is not { } card)
            return QuestManager.IsHuntQuestType(row) && IsMonsterNear(HuntingGround) && !ZonePlayer.Instance.HasAutoPlay() ? Click("btn_autoplay") : Nothing;
        if (!ScreenQuery.CanBePressed(card.Object) || UIManager.IsShown<PopupInventory>())
            return Back();
        return BetterGear() is { } gear && !ZonePlayer.Instance.IsBattleState ? Wear(gear) : Pursue(row, card.Object);
    }

    static IEnumerable Pursue(QuestData row, SceneObject card)
    {
        var distance = DistanceTo(row);
        var isHunting = ZonePlayer.Instance.HasAutoPlay();
        var isFar = distance > TalkingGround;
        // Fights first: surrounding attackers stop every walk.
        if (isFar && IsBarred)
            return Hunt();
        if (QuestManager.IsHuntQuestType(row))
        {
            var reach = isHunting && IsPreyNear(row) ? HuntingGround : TalkingGround * 2;
            return distance > reach ? Click(card) : Hunt();
        }
        if (row.questType == eQuestType.TriggerArea)
            return Click(card);
        var target = TargetOf(row);
        if (row.questType == eQuestType.ClientQuest)
        {
            if (IsMonsterNear(HuntingGround) && distance < HuntingGround)
                return Hunt();
            if (isFar)
                return Click(card);
            return target != null ? Touch(target) : Nothing;
        }
        if (target == null || (isFar && DistanceTo(target) > TalkingGround))
            return isFar ? Click(card) : Nothing;
        // Fights first: a hit would interrupt the gathering.
        var mustFight = !row.IsClientStep && IsBarred;
        if (mustFight)
            return Hunt();
        // Auto play must be off, or it would take the hero away from the target.
        if (isHunting)
            return Click("btn_autoplay");
        return ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle ? Touch(target) : Nothing;

        IEnumerable Hunt() => isHunting ? Nothing : Click("btn_autoplay");
    }

    static float DistanceTo(QuestData row) => row.IsQuestZone(SceneLoader.Instance.enterZoneId) ? Me.Transform.Position.Distance2D(row.GetTargetPos()) : float.MaxValue;

    static float DistanceTo(ZoneCharacterControl other) => Me.Transform.Position.Distance2D(other.Transform.Position);

    static Vector3? GateTo(QuestData row)
    {
        var here = SceneLoader.Instance.enterZoneId;
        var goal = row.areaData!.zoneId;
        return Gates.TryGetValue((here, here + Math.Sign(goal - here)), out var gate) ? gate : null;
    }

    /// <summary>Walks to a place, and fights monsters in the way with auto play.</summary>
    static IEnumerable WalkTo(Vector3 place)
    {
        if (IsBarred != ZonePlayer.Instance.HasAutoPlay())
            return Click("btn_autoplay");
        if (ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle)
            ZonePlayer.Instance.CommandMove(eMoveMethod.Long, place, auto: false);
        return Nothing;
    }

    static bool IsMonsterNear(float metres) =>
        ZoneManager.Instance.ZCCList.Any(other => other.GetCharacterAi().IsMonster() && !other.GetCharacterAi().IsDead() && DistanceTo(other) < metres);

    /// <summary>Whether monsters nearby must be fought before the hero can walk on.</summary>
    static bool IsBarred => (ZonePlayer.Instance.IsBattleState || Me.GetCharacterAi().IsBattle()) && IsMonsterNear(Reach);

    static bool IsPreyNear(QuestData row) => ZoneManager.Instance.ZCCList.Any(other =>
        QuestManager.IsHuntOrCollectQuestTarget(row, other) && !other.GetCharacterAi().IsDead() && DistanceTo(other) < TalkingGround * 2);

    static ZoneCharacterControl? TargetOf(QuestData row) => ZoneManager.Instance.ZCCList.Where(other => row.questType switch
    {
        eQuestType.NpcInteraction => other.GetCharacterAi().charId == row.completeId,
        eQuestType.ClientQuest => QuestManager.Instance.GetQuestData(row.prevQuestId) is { questType: eQuestType.NpcInteraction } talk && other.GetCharacterAi().charId == talk.completeId,
        eQuestType.GetQuestItem => other.GetCharacterAi().charId == row.dropCompleteId,
        _ => other.GetCharacterAi().GetNpcType() == eNPCType.Collectable,
    }).MinBy(DistanceTo);

    /// <summary>Clicks a character in the world. Turns the camera if the character is out of sight, or covered by the HUD or another character.</summary>
    static IEnumerable Touch(ZoneCharacterControl target)
    {
        var seen = Camera.Main!.WorldToScreen(target.Transform.Position + Vector3.UnitY * 0.4f);
        var place = new Vector2(seen.X, seen.Y);
        if (seen.Z > 0 && place.X > 0 && place.Y > 0 && place.X < Screen.Width && place.Y < Screen.Height && UIEvents.HitAt(place) == null)
        {
            foreach (var frame in Click(place))
                yield return frame;
            if (ZonePlayer.Instance.pickingZCC.Get() == target)
                yield break;
        }
        var sky = new Vector2(Screen.Width * 0.5f, Screen.Height * 0.7f);
        for (var isDone = RunCommands.Drag(sky, sky + Vector2.UnitX * Screen.Width * 0.1f, 4); !isDone();)
            yield return null;
    }

    static Item? BetterGear() => InventoryManager.instance.GetInventory(eInventoryType.Backpack).Values.FirstOrDefault(static item =>
        item.itemData is { } row && (row.IsWeapon() || row.equipSlot == eEquipSlot.Armor) && row.itemLevel <= ZonePlayer.Instance.PCLevel
        && row.SuitsClass((eEquipClassType)Me.GetCharacterAi().GetCharacterStatData()!.GetEquipClassType())
        && InventoryManager.instance.GetInventory(eInventoryType.Equip).Values
            .Where(worn => worn.itemData!.IsWeapon() ? row.IsWeapon() : worn.itemData.equipSlot == row.equipSlot)
            .All(worn => ItemUtil.CompareItem(row, worn.itemData) > 0));

    static IEnumerable Wear(Item gear)
    {
        foreach (var frame in Click("btn_inventory"))
            yield return frame;
        for (var until = Clock.Time + 1; Clock.Time < until;)
            yield return null;
        if (UIManager.Shown<PopupInventory>() is not { } bag)
            yield break;
        bag.SetGridPositionForTutorial(item => item.mId == gear.mId);
        yield return null;
        foreach (var frame in Click(bag.GetItemCardByMID(gear.mId, checkEquiped: false)!.Object).Cast<object>().Concat(Click("btn_equip").Cast<object>()))
            yield return frame;
    }

    static IEnumerable Nothing => Array.Empty<object>();

    /// <summary>Closes the front window with Escape, unless a tutorial begins within a second: it may explain this window.</summary>
    static IEnumerable Back()
    {
        for (var until = Clock.Time + 1; Clock.Time < until;)
            yield return null;
        if (Stage.Tutorial == null)
            Tap(Key.Escape);
        yield return null;
    }

    /// <summary>Finds a button that can be pressed. Searches only the UI, because a zone has thousands of objects.</summary>
    static SceneObject? Button(params string[] names) =>
        UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Transform.Parent!.Object.AllInChildren<TouchArea>().Select(static area => area.Object)
            .FirstOrDefault(button => names.Contains(button.Name) && ScreenQuery.CanBePressed(button));

    static IEnumerable Click(string name)
    {
        foreach (var frame in Button(name) is { } button ? Click(button) : Nothing)
            yield return frame;
    }

    static IEnumerable Click(SceneObject target) => Click(RunCommands.CenterOf(target.GetInChildren<Widget>()!));

    static IEnumerable Click(Vector2 place)
    {
        for (var isDone = RunCommands.Drag(place, place, 1); !isDone();)
            yield return null;
    }

    static void Tap(Key key)
    {
        Input.FeedKey(key, down: true);
        Input.FeedKey(key, down: false);
    }
}
