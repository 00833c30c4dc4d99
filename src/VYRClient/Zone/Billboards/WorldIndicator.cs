using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a stack of markers above an NPC, an object or a monster.</summary>
public class WorldIndicator : WorldBillBoardCard
{
    /// <summary>Types of markers, from the lowest to the highest in a stack.</summary>
    public enum eIndicatorType { General, Collectable, RepeatQuestState, Monster, Talk, Quest }

    public const int NullEffectID = -1;

    const int DefaultEffect = (int)EffectManager.eEffectId.MarkExclamation, CollectableEffect = 205138;
    const int TypeCount = (int)eIndicatorType.Quest + 1;
    const string PositionTemplate = "UI/World/WorldIndicatorTemplatePos";

    /// <summary>Widget for each marker type's effect; null until the type is first shown.</summary>
    readonly Widget?[] _slots = new Widget?[TypeCount];

    /// <summary>Effect key of each marker; null for none, 0 if the effect failed.</summary>
    readonly uint?[] _indicatorEffectKeyDic = new uint?[TypeCount];

    readonly List<Transform> _activeIndicatorList = [];

    /// <summary>Local position of the lowest visible marker. The other markers are placed above it.</summary>
    Vector3 _lowest;

    public static void CreateWorldIndicatorPool() => CreatePool<WorldIndicator>(1, "ui/world/WorldIndicator");

    public bool IsShown(eIndicatorType type) => _indicatorEffectKeyDic[(int)type] is not null;

    public void SetGeneralIndicator(bool bEnable, int charID)
    {
        var effect = DataManager.Instance.loaderCharBaseStat.GetNPCGeneralIndicatorInfo(charID).effectID;
        if (effect != NullEffectID)
            SetEnable3DIndicator(bEnable, eIndicatorType.General, effect);
    }

    public void SetTalkIndicator(bool bEnable, int charID) =>
        SetEnable3DIndicator(bEnable, eIndicatorType.Talk,
            DataManager.Instance.loaderCharBaseStat.GetNPCIndicatorInfo(charID)?.talkableIndicatorEffectID ?? NullEffectID);

    public void SetQuestIndicator(bool bEnable, int effectID) => SetEnable3DIndicator(bEnable, eIndicatorType.Quest, effectID);
    public void SetRepeatQuestStateIndicator(bool enable, int visualEffectID) => SetEnable3DIndicator(enable, eIndicatorType.RepeatQuestState, visualEffectID);
    public void SetCollectableIndicator(bool enable) => SetEnable3DIndicator(enable, eIndicatorType.Collectable, CollectableEffect);
    [PublicAPI] public void SetMonsterIndicator(bool bEnable) => SetEnable3DIndicator(bEnable, eIndicatorType.Monster, NullEffectID);

    /// <summary>Shows or hides an existing quest marker. <see cref="SetQuestIndicator"/> adds and removes it.</summary>
    public void UpdateQuestIndicatorActive(bool show)
    {
        var slot = _slots[(int)eIndicatorType.Quest];
        if (slot == null)
            return;
        slot.Object.SetActive(show);
        UpdateShowingIndicatorsPos();
    }

    public void PlayQuestTouchHereEffect()
    {
        var slot = _slots[(int)eIndicatorType.Quest];
        if (slot == null)
            return;
        var position = slot.Transform.Position + new Vector3(0, 0.5f, 0);
        EffectManager.PlayEffect((int)EffectManager.eEffectId.QuestTouchNPCEffect, position, slot.Transform.Rotation,
            slot.Object, property: default, EffectManager.NullEffectKey);
    }

    /// <summary>Returns the transforms of all markers with an effect. The next call overwrites the list.</summary>
    public List<Transform> FindCurrentIndicatorList()
    {
        _activeIndicatorList.Clear();
        for (var type = 0; type < TypeCount; type++)
        {
            if (_indicatorEffectKeyDic[type] > 0)
                _activeIndicatorList.Add(_slots[type]!.Transform);
        }
        return _activeIndicatorList;
    }

    public override void PushPool()
    {
        for (var type = 0; type < TypeCount; type++)
        {
            var slot = _slots[type];
            if (slot != null)
            {
                EffectManager.RemoveGameObjectEffectAll(slot.Object);
                ResourceManager.PushGameobject(slot);
            }
            _slots[type] = null;
            _indicatorEffectKeyDic[type] = null;
        }
        base.PushPool();
    }

    /// <summary>Shows or hides a marker. To change the effect of a visible marker, hide the marker first.</summary>
    /// <param name="effectId">effect to show as the marker; below 1 for an exclamation mark</param>
    void SetEnable3DIndicator(bool isEnable, eIndicatorType type, int effectId)
    {
        if (isEnable == IsShown(type) || !EffectManager.IsInstall)
            return;
        if (isEnable)
            PlayEffect(type, effectId > 0 ? effectId : DefaultEffect);
        else
            RemoveAndStopEffect(type);
        UpdateShowingIndicatorsPos();
    }

    void PlayEffect(eIndicatorType type, int effectId)
    {
        var slot = SlotOf(type);
        slot.Transform.LocalPosition = GetDynamicIndicatorLocalPos(type);
        _indicatorEffectKeyDic[(int)type] = EffectManager.PlayEffect(effectId, slot.Object);
    }

    void RemoveAndStopEffect(eIndicatorType type)
    {
        EffectManager.StopEffect(_indicatorEffectKeyDic[(int)type]!.Value);
        _indicatorEffectKeyDic[(int)type] = null;
    }

    Widget SlotOf(eIndicatorType type)
    {
        var known = _slots[(int)type];
        if (known != null)
            return known;
        var created = ResourceManager.GetGameObject(PositionTemplate)!;
        created.Transform.SetParent(Transform, keepWorld: false);
        created.Transform.SetLocal(_lowest, Quaternion.Identity, Vector3.One);
        created.SetActive(true);
        var slot = created.GetComponent<Widget>()!;
        _slots[(int)type] = slot;
        return slot;
    }

    protected override void SetupEvents() => _lowest = Child<Transform>("obj_lowest").LocalPosition;

    /// <summary>Returns the marker's position, above all active markers whose types come earlier in <see cref="eIndicatorType"/>.</summary>
    Vector3 GetDynamicIndicatorLocalPos(eIndicatorType type)
    {
        var position = _lowest;
        for (var below = 0; below < (int)type; below++)
        {
            if (_indicatorEffectKeyDic[below] is not null && _slots[below] is { Object.Active: true } slot)
                position.Y += slot.Height;
        }
        return position;
    }

    void UpdateShowingIndicatorsPos()
    {
        for (var type = eIndicatorType.General; type <= eIndicatorType.Quest; type++)
        {
            if (IsShown(type))
                _slots[(int)type]!.Transform.LocalPosition = GetDynamicIndicatorLocalPos(type);
        }
    }
}
