using VYRShareLib;

namespace VYRClient;

/// <summary>Plays a wishing fountain's effect, which changes as players throw coins. Selection opens a popup, except in the Age15 edition.</summary>
public class ZoneCharacterBehavior_Fountain : BehaviorBase<ZoneCharacterBehavior_Fountain>
{
    uint _lastEffId;

    public override BehaviorID behaviorID => BehaviorID.Fountain;

    public eFountainType FountainType => Rules.GetNpcTypeValue() == (short)eFountainType.Gold ? eFountainType.Gold : eFountainType.Cash;

    /// <summary>Requests the fountain's details, which include its grade.</summary>
    public override void OnCreateModel() => ZoneManager.Instance.RequestDetailInfo(Rules.zId);

    public override void OnSelect()
    {
        if (!GameConfig.IsAge15 && UIManager.Open<PopupTreviFountain>() is { } popup)
            popup.Set(Rules.zId, FountainType);
    }

    public void PlayEffect(int grade)
    {
        RemoveEffect();
        _lastEffId = zoneCharControl.PlayEffect(DataManager.Instance.loaderFountain?.GetFountainCurrentEffectId(FountainType, grade) ?? 0);
    }

    protected override void OnEnable(bool isEnable)
    {
        if (!isEnable)
            RemoveEffect();
    }

    void RemoveEffect()
    {
        EffectManager.DeleteEffect2(_lastEffId);
        EffectManager.SetNullEffectKey(ref _lastEffId);
    }
}
