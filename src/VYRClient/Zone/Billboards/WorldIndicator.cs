using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The markers over an NPC, an object or a monster. Each is an effect on a place of its own; those that show stack upwards.</summary>
public class WorldIndicator : WorldBillBoardCard
{
    /// <summary>From the bottom of the stack to its top.</summary>
    public enum eIndicatorType { General, Collectable, RepeatQuestState, Monster, Talk, Quest }

    public const int NullEffectID = -1;

    const int DefaultEffect = (int)EffectManager.eEffectId.MarkExclamation, CollectableEffect = 205138;
    const int TypeCount = (int)eIndicatorType.Quest + 1;
    const string PositionTemplate = "UI/World/WorldIndicatorTemplatePos";

    /// <summary>The place of each type that has shown. It outlasts the marker.</summary>
    readonly Widget?[] _places = new Widget?[TypeCount];

    /// <summary>The effect of each type that shows; 0 for one that failed to play.</summary>
    readonly uint?[] _indicatorEffectKeyDic = new uint?[TypeCount];

    readonly List<Transform> _activeIndicatorList = [];

    /// <summary>Where the template puts the lowest marker.</summary>
    Vector3 _lowest;

    public static void CreateWorldIndicatorPool() => CreatePool<WorldIndicator>(1, "ui/world/WorldIndicator");

    public bool IsShown(eIndicatorType type) => _indicatorEffectKeyDic[(int)type] is not null;

    public void SetGeneralIndicator(bool bEnable, int charID)
    {
        if (DataManager.Instance.loaderCharBaseStat.GetNPCGeneralIndicatorInfo(charID).effectID is not NullEffectID and var effect)
            SetEnable3DIndicator(bEnable, eIndicatorType.General, effect);
    }

    public void SetTalkIndicator(bool bEnable, int charID) =>
        SetEnable3DIndicator(bEnable, eIndicatorType.Talk, DataManager.Instance.loaderCharBaseStat.GetNPCIndicatorInfo(charID)?.talkableIndicatorEffectID ?? NullEffectID);

    public void SetQuestIndicator(bool bEnable, int effectID) => SetEnable3DIndicator(bEnable, eIndicatorType.Quest, effectID);
    public void SetRepeatQuestStateIndicator(bool enable, int visualEffectID) => SetEnable3DIndicator(enable, eIndicatorType.RepeatQuestState, visualEffectID);
    public void SetCollectableIndicator(bool enable) => SetEnable3DIndicator(enable, eIndicatorType.Collectable, CollectableEffect);
    public void SetMonsterIndicator(bool bEnable) => SetEnable3DIndicator(bEnable, eIndicatorType.Monster, NullEffectID);

    /// <summary>Hides the quest marker for a while, without ending its effect.</summary>
    public void UpdateQuestIndicatorActive(bool show)
    {
        if (_places[(int)eIndicatorType.Quest] is not { } place || place == null)
            return;
        place.Object.SetActive(show);
        UpdateShowingIndicatorsPos();
    }

    public void PlayQuestTouchHereEffect()
    {
        if (_places[(int)eIndicatorType.Quest] is { } place && place != null)
        {
            EffectManager.PlayEffect((int)EffectManager.eEffectId.QuestTouchNPCEffect, place.Transform.Position + new Vector3(0, 0.5f, 0), place.Transform.Rotation,
                place.Object, default, EffectManager.NullEffectKey);
        }
    }

    /// <summary>The places of the markers that play. The list holds until the next call.</summary>
    public List<Transform> FindCurrentIndicatorList()
    {
        _activeIndicatorList.Clear();
        for (var type = 0; type < TypeCount; type++)
        {
            if (_indicatorEffectKeyDic[type] > 0)
                _activeIndicatorList.Add(_places[type]!.Transform);
        }
        return _activeIndicatorList;
    }

    public override void PushPool()
    {
        for (var type = 0; type < TypeCount; type++)
        {
            if (_places[type] is { } place && place != null)
            {
                EffectManager.RemoveGameObjectEffectAll(place.Object);
                ResourceManager.PushGameobject(place);
            }
            (_places[type], _indicatorEffectKeyDic[type]) = (null, null);
        }
        base.PushPool();
    }

    /// <summary>A marker that shows keeps its effect until it was switched off.</summary>
    /// <param name="effectId">Below 1 for the exclamation mark.</param>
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
        var place = PlaceOf(type);
        place.Transform.LocalPosition = GetDynamicIndicatorLocalPos(type);
        _indicatorEffectKeyDic[(int)type] = EffectManager.PlayEffect(effectId, place.Object);
    }

    void RemoveAndStopEffect(eIndicatorType type)
    {
        EffectManager.StopEffect(_indicatorEffectKeyDic[(int)type]!.Value);
        _indicatorEffectKeyDic[(int)type] = null;
    }

    Widget PlaceOf(eIndicatorType type)
    {
        if (_places[(int)type] is { } known && known != null)
            return known;
        var place = ResourceManager.GetGameObject(PositionTemplate)!;
        place.Transform.SetParent(Transform, false);
        place.Transform.SetLocal(_lowest, Quaternion.Identity, Vector3.One);
        place.SetActive(true);
        return _places[(int)type] = place.GetComponent<Widget>()!;
    }

    protected override void SetupEvents() => _lowest = Child<Transform>("obj_lowest").LocalPosition;

    /// <summary>On top of the visible markers of the types before it.</summary>
    Vector3 GetDynamicIndicatorLocalPos(eIndicatorType type)
    {
        var position = _lowest;
        for (var below = 0; below < (int)type; below++)
        {
            if (_indicatorEffectKeyDic[below] is not null && _places[below] is { Object.Active: true } place)
                position.Y += place.Height;
        }
        return position;
    }

    void UpdateShowingIndicatorsPos()
    {
        for (var type = eIndicatorType.General; type <= eIndicatorType.Quest; type++)
        {
            if (IsShown(type))
                _places[(int)type]!.Transform.LocalPosition = GetDynamicIndicatorLocalPos(type);
        }
    }
}
