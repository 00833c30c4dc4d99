using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>A row of the target list, with a character's name, icon, HP and distance.</summary>
public class CardHudPicking : UICard
{
    const float NoDistance = 0;

    /// <summary>Key suffixes of the card's two layouts: "" for the current enemy, "2" for other targets.</summary>
    static readonly string[] Looks = ["", "2"];

    readonly ZCCRef _zccRef = new();
    Coroutine? coRefreshDistance;
    uint candidateEff;
    int _shownMetres = -1;
    bool _isFilled = true;

    public int cardIndex { get; private set; }
    public bool IsCurrentTarget => cardIndex == 0;
    public ZoneCharacterControl? Zcc => _zccRef.Get();

    public static CardHudPicking CreateCard(SceneObject parent) => CardGrid.Show<CardHudPicking>(parent);

    public void SetRow(int row)
    {
        cardIndex = row;
        index = row; // of the base class
        SetVisible("obj_curTarget", IsCurrentTarget);
        SetVisible("obj_candidate", !IsCurrentTarget);
    }

    /// <summary>Whether the card shows a living character.</summary>
    [PublicAPI] public bool CheckZcc() => ZoneCharacterControl.IsValidAlive(Zcc);

    /// <param name="zcc">character to show; null or a dead character empties the card</param>
    /// <param name="glows">true to also make the character glow with <see cref="PlayCandidateEffect"/></param>
    public void SetZcc(ZoneCharacterControl? zcc, bool glows)
    {
        if (!ZoneCharacterControl.IsValidAlive(zcc))
            zcc = null;
        // Checks _isFilled too, because the card of a destroyed character still shows the name, although Zcc is null.
        var isOutdated = _isFilled != (zcc != null);
        if (zcc != Zcc || isOutdated)
            Bind(zcc);
        if (glows)
            PlayCandidateEffect();
    }

    /// <param name="picksTarget">true to also target the character and interact with it if possible, false to only mark the card</param>
    public void SetSelect(bool isSelect, bool picksTarget)
    {
        isSelect &= ZoneCharacterControl.IsValidAlive(Zcc);
        SetVisible("spr_select", isSelect);
        SetVisible("spr_currentTargetSelect", isSelect);
        if (isSelect && picksTarget)
            ZonePlayer.Instance.Pick(Zcc, isAuto: false, isInteraction: true);
    }

    /// <summary>Lets the character glow, except for the current enemy and the selected target.</summary>
    public void PlayCandidateEffect()
    {
        var zcc = Zcc;
        if (!ZoneCharacterControl.IsValidAlive(zcc))
            return;
        if (zcc == ZonePlayer.Instance.curEnemy.Get() || zcc == ZonePlayer.Instance.pickingZCC.Get())
            StopCandidateEffect();
        else if (!EffectManager.IsEffectPlay(candidateEff))
            candidateEff = zcc.PlayEffect((int)EffectManager.eEffectId.TargetCandidateMat);
    }

    public void StopCandidateEffect()
    {
        if (candidateEff != 0)
            EffectManager.StopEffect(candidateEff);
        candidateEff = 0;
    }

    /// <summary>Shows a distance in whole metres. <see cref="NoDistance"/> clears the label.</summary>
    public void RefreshDistance(float distance)
    {
        var metres = distance == NoDistance ? -1 : (int)distance;
        if (metres != _shownMetres)
            SetLabel("lbl_distance", metres < 0 ? "" : $"{metres}m");
        _shownMetres = metres;
    }

    public override void OnEnableUI() => RestartDistance();

    public override void OnDisableUI() => HudUtil.Stop(ref coRefreshDistance);

    protected override void OnInit() => Bind(null);

    protected override void OnDestroyed() => Unsubscribe();

    void Bind(ZoneCharacterControl? zcc)
    {
        StopCandidateEffect();
        Unsubscribe();
        _zccRef.Set(zcc);
        if (zcc != null)
        {
            zcc.UpdateStatEvent += UpdateHP;
            zcc.AliveEvent += AliveEvent;
        }
        UpdateHP(eStatEvent.HP);
        RefreshTargetInfo(zcc);
        RestartDistance();
    }

    public override void Refresh()
    {
        foreach (var look in Looks)
            SetLabel("lbl_name" + look, Zcc is { } zcc ? UIWidgetCharacterStatus.NameOf(zcc) : "");
    }

    void Unsubscribe()
    {
        if (Zcc is not { } zcc)
            return;
        zcc.UpdateStatEvent -= UpdateHP;
        zcc.AliveEvent -= AliveEvent;
    }

    /// <summary>Shows a character's name and icon. Null hides the card.</summary>
    void RefreshTargetInfo(ZoneCharacterControl? zcc)
    {
        _isFilled = zcc != null;
        HideByAlpha(!_isFilled);
        SetSelect(isSelect: false, picksTarget: false);
        var isPlayer = zcc != null && zcc.GetCharacterAi().IsUser();
        Refresh();
        foreach (var look in Looks)
        {
            SetVisible("spr_classIcon" + look, isPlayer);
            SetVisible("spr_monIcon" + look, _isFilled && !isPlayer);
            if (isPlayer)
                SetSprite("spr_classIcon" + look, CharacterUtil.GetCharacterClassIcon_Hud(zcc!.GetCharacterAi().characterClass));
        }
    }

    void UpdateHP(eStatEvent statEvent)
    {
        if (statEvent is eStatEvent.All or eStatEvent.HP)
            ShowHP(ZoneCharacterControl.IsValidAlive(Zcc) ? Zcc.GetHPRate() : 0);
    }

    void ShowHP(float rate)
    {
        SetProgressBar("pgr_hp", rate);
        SetProgressBar("pgr_hp2", rate);
    }

    void AliveEvent(eAliveEvent aliveEvent)
    {
        if (aliveEvent == eAliveEvent.Dead)
            ShowHP(0);
        else if (aliveEvent == eAliveEvent.DisappearClear)
            Bind(null);
    }

    void RestartDistance()
    {
        HudUtil.Stop(ref coRefreshDistance);
        RefreshDistance(NoDistance);
        if (ZoneCharacterControl.IsValidAlive(Zcc) && Object.ActiveInHierarchy)
            coRefreshDistance = StartCoroutine(CoRefreshDistance());
    }

    IEnumerator CoRefreshDistance()
    {
        while (true)
        {
            RefreshDistance(ZoneCharacterControl.IsValidAlive(Zcc) ? HudUtil.DistanceTo(Zcc) : NoDistance);
            yield return Waiters.Seconds(1);
        }
    }
}
