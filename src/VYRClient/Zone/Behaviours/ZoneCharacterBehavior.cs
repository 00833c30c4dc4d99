using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Selects the behaviour of a monster, NPC or field object, and forwards calls to it.</summary>
public partial class ZoneCharacterBehavior : Component
{
    const float DefaultInteractionDist = 2;

    /// <summary>Classes of pooled behaviours, whose pools are emptied at the next change of scene.</summary>
    public static readonly HashSet<Type> makedPoolBehaviorTypes = [];

    readonly Dictionary<BehaviorID, iBehavior> _behaviorCache = [];
    iBehavior? _behavior;

    /// <summary>The character's default behaviour, which it returns to when a quest no longer uses the character.</summary>
    BehaviorID _ownBehavior;

    bool _hasGraph;

    public ZoneCharacterControl zoneCharControl { get; private set; } = null!;

    /// <summary>Id of the quest that uses this character; 0 if none does.</summary>
    public int questID { get; private set; }

    /// <summary>Distance in metres within which the player can interact with the character.</summary>
    public float interDist { get; private set; } = DefaultInteractionDist;

    public void Init(ZoneCharacterControl zcc)
    {
        _behavior = null;
        zoneCharControl = zcc;
        questID = 0;
        _hasGraph = false;
        _lastTimeTalkBattleWord = 0;
        _behaviorCache.Clear();
        var rules = zcc.GetCharacterAi();
        var distance = rules.GetCharacterStatData()?.Interaction?.interactionDist ?? 0;
        interDist = distance > 0 ? distance : DefaultInteractionDist;
        zcc.SetReference(this);
        zcc.SetNameCardMarker(eNameCardMarkerType.None);
        zcc.DeadModelEvent += OnDeadModel;
        zcc.AttackEvent += OnAttack;

        var chosen = Choose(rules);
        _ownBehavior = chosen ?? BehaviorID.Idle;
        // Sets no behaviour yet, not even Idle, if the character has no default behaviour.
        if (chosen is not null)
            SetBehavior(_ownBehavior);
        if (rules.IsNpc() || rules.IsFieldObject())
        {
            _hasGraph = true;
            // Adds the graph from the character's table row, because behaviourPath is empty.
            GraphManager.Instance.AddGraphBehaviour(zcc, behaviourPath: "", isOwnerDestroyWhenRemove: false, callBack: null);
        }
        SetEnable(true);
        // Handles a model that has loaded before Init, for example from the pool.
        if (zcc.Model != null)
            SetBehaviroCreateModel();
    }

    /// <summary>Returns the default behaviour for the character's type, or null for none.</summary>
    static BehaviorID? Choose(CharacterAi rules) => rules.GetNpcType() switch
    {
        eNPCType.RepeatQuestNPC => BehaviorID.RepeatQuestNPC,
        eNPCType.ManorGuardian => BehaviorID.ManorScrambleGuardian,
        _ when rules.IsNpc() => BehaviorID.OpenDialog,
        _ when !rules.IsFieldObject() => null,
        eNPCType.Quest => BehaviorID.Quest,
        eNPCType.Activator => BehaviorID.Activator,
        eNPCType.AltarOfGod => BehaviorID.Box,
        eNPCType.Door => BehaviorID.Door,
        eNPCType.ActivatorDoor => BehaviorID.ActivatorDoor,
        eNPCType.Collectable => BehaviorID.Collectable,
        eNPCType.QuestCollectable => BehaviorID.QuestCollectable,
        eNPCType.Fountain => BehaviorID.Fountain,
        // Field objects of these types open a dialog, as NPCs do.
        eNPCType.Latium_Potal or eNPCType.DungeonNPC or eNPCType.DungeonElevatorNPC or eNPCType.SiegeElevatorNPC or eNPCType.ColosseumElevatorNPC
            or eNPCType.SoloInstanceDungeonNPC or eNPCType.MythSkillChangeNPC or eNPCType.ChristmasTreeNPC => BehaviorID.OpenDialog,
        _ => null,
    };

    public void SetBehavior(BehaviorID id)
    {
        if (_behavior?.behaviorID != id)
        {
            _behavior?.SetEnable(false);
            _behavior = GetOrCreateBehavior(id);
        }
        _behavior?.SetEnable(true);
    }

    iBehavior? GetOrCreateBehavior(BehaviorID id)
    {
        if (_behaviorCache.TryGetValue(id, out var known))
            return known;
        var created = CreateBehavior(id);
        if (created is null)
            return null;
        created.Init(this);
        _behaviorCache[id] = created;
        return created;
    }

    /// <summary>Runs when the character is removed. The next character reuses this component.</summary>
    public void OnPushToPool()
    {
        zoneCharControl.DeadModelEvent -= OnDeadModel;
        zoneCharControl.AttackEvent -= OnAttack;
        if (_hasGraph && GraphManager.IsInstall)
            GraphManager.Instance.RemoveGraphBehaviour(zoneCharControl);
        _hasGraph = false;
        _behavior = null;
        foreach (var (id, behavior) in _behaviorCache)
            PushBehaviorToPool(id, behavior);
        _behaviorCache.Clear();
        SetEnable(false);
    }

    public static void PushBehaviorToPool(BehaviorID id, iBehavior behavior) => behavior.PushToPool();

    public static void ClearBehaviorObjectPool()
    {
        foreach (var type in makedPoolBehaviorTypes)
            ResourceManager.ClearTypePool(type);
        makedPoolBehaviorTypes.Clear();
    }

    public void SetEnable(bool enable) => Enabled = enable;

    protected override void OnEnabled() => _behavior?.OnZoneCharacterBehaviorEnable(true);
    protected override void OnDisabled() => _behavior?.OnZoneCharacterBehaviorEnable(false);

    public iBehavior? GetBehavior() => _behavior;
    public bool IsCurrentBehavior(BehaviorID id) => _behavior?.behaviorID == id;
    public bool IsNullQuest() => questID == 0 || (_behavior as ZoneCharacterBehavior_Quest)?.questData is null;

    public void Select() => _behavior?.OnSelect();
    public bool CanSelect() => _behavior?.CanSelect() ?? true;
    public void OnFailTrySelect() => _behavior?.OnFailTrySelect();

    public bool TrySelect()
    {
        var can = CanSelect();
        if (can)
            Select();
        else
            OnFailTrySelect();
        return can;
    }

    public void SetObjectState(eObjectActionType type) => _behavior?.OnState(type);
    [PublicAPI] public void SetState(int stateID) => _behavior?.OnState(stateID);
    public void OnObjectActionRefused() => _behavior?.OnObjectActionRefused();
    public void SetBehaviroCreateModel() => _behavior?.OnCreateModel();
    public void SetBehaviroChangeModel() => _behavior?.OnChangeModel();
    public void SetBehaviroDeleteModel() => _behavior?.OnDeleteModel();
    public void OnCreateUIBillBoard() => _behavior?.OnCreateUIBillBoard();

    /// <summary>Sets or clears the quest that uses this character. Clearing it may open the NPC's own window.</summary>
    public void SetQuestCharacter(int questID, bool active)
    {
        var previous = this.questID;
        var current = active ? questID : 0;
        this.questID = current;
        var hasEnded = current == 0 && previous != 0;
        if (hasEnded && zoneCharControl.GetCharacterAi().IsNpc() && OpensDialogAtEnd(previous))
        {
            SetBehavior(_ownBehavior);
            // Stops the back key from closing the window that Select opens.
            UIManager.Instance.LockStackWhenOpenDialogAfterNPCInteraction(true);
            Select();
        }
        else if (_behavior is ZoneCharacterBehavior_QuestCollectable collectable)
        {
            if (current != 0)
                collectable.BindQuest(questID);
            else
                collectable.UnBindQuest(questID);
        }
        else if (current != 0)
        {
            SetBehavior(BehaviorID.Quest);
        }
        else if (IsCurrentBehavior(BehaviorID.Quest))
        {
            SetBehavior(_ownBehavior);
        }
    }

    /// <summary>Whether the NPC opens its own window, such as a shop, after the quest's conversation.</summary>
    static bool OpensDialogAtEnd(int questID) => DataManager.Instance.GetQuestData(questID) is { questType: eQuestType.NpcInteraction, questTypeValue: 1 };

    /// <summary>Clears the quest that uses this character, without opening the NPC's dialog.</summary>
    public void ForgetQuest()
    {
        // Clears questID, because SetQuestCharacter may otherwise open the NPC's dialog.
        questID = 0;
        SetQuestCharacter(0, active: false);
    }

    public uint PlayEffect(int effectId) => EffectManager.PlayEffect(effectId, Object);
    public int StopEffect(uint effectKey) => EffectManager.StopEffect(effectKey);

    public Coroutine? StartBehaviorCoroutine(IEnumerator steps) => IsActiveAndEnabled ? StartCoroutine(steps) : null;
}
