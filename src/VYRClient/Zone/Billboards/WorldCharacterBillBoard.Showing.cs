using Engine;

namespace VYRClient;

// Shows the billboard if its character is near, selected or fighting the player.
public partial class WorldCharacterBillBoard
{
    [Flags]
    public enum eNameCardShowOption { None = 0, Always = 2, Picking = 4, Battle = 8, TargetCandidate = 16, AttackMe = 32, All = int.MaxValue }

    /// <summary>Squared distance up to which billboards normally show: 30 m * 30 m.</summary>
    const float showNameCardDistance = 900;

    /// <summary>Lower edge of the name, in canvas units above the billboard's origin.</summary>
    const float BottomOfName = 6;

    /// <summary>Lower edge and width of the HP bar, in canvas units. The edge is relative to the billboard's origin.</summary>
    const float BottomOfBar = -10, WidthOfBar = 116;

    const float SecondsBetweenChecks = 1, Never = float.PositiveInfinity;

    static bool namecardProfile, namecardDisableDebug;

    /// <summary>Whether the billboard may show. False, for example, while a cutscene hides all billboards.</summary>
    bool enable = true;

    /// <summary>Whether the billboard may show at the character's distance from the player.</summary>
    bool distShow;

    eNameCardShowOption namecardShowOption;
    float _nextDistanceCheck = Never;
    WorldNameCard? nameCard;

    public WorldNameCard? NameCard => nameCard;

    public bool IsOwn => Character is { IsMyPC: true };

    /// <summary>Whether the billboard has the player's own HP bar, which shows and hides together with the name.</summary>
    public bool HasOwnLifeBar => IsOwn && lifeBar != null;

    /// <summary>Whether the name shows. False while it would overlap another name or a bubble. Setting it also shows or hides the player's own HP bar.</summary>
    public bool IsNameShown
    {
        get => nameCard != null && nameCard.IsNameSeen;
        set
        {
            if (nameCard != null)
                nameCard.IsNameSeen = value;
            if (HasOwnLifeBar)
                lifeBar!.IsSeen = value;
        }
    }

    /// <summary>For developers: shows names even if the options hide them. A second call ends this.</summary>
    public static void SetNamecardProfile()
    {
        namecardProfile = !namecardProfile;
        ZoneManager.Instance.RefreshNamecardAllZCC();
    }

    /// <summary>For developers: hides all names. A second call ends this.</summary>
    public static void SetNamecardDisableDebug()
    {
        namecardDisableDebug = !namecardDisableDebug;
        ZoneManager.Instance.RefreshNamecardAllZCC();
    }

    public bool IsCloseDistanceToShow(ZoneCharacterControl? zcc)
    {
        var own = ZonePlayer.OwnCharacter;
        return own != null && zcc != null && (namecardShowOption != eNameCardShowOption.None || zcc.charAi.DistanceSqr(own.charAi) < showNameCardDistance);
    }

    /// <summary>Returns the name card's area, in fractions of the screen's height.</summary>
    /// <param name="bottom">lower edge of the area, in canvas units above the billboard's origin; <see cref="WorldNameCard.BottomOfTitle"/> excludes the name</param>
    public Rect NameArea(Camera camera, float bottom = BottomOfName)
    {
        if (nameCard == null)
            return Rect.Empty;
        var middle = camera.WorldToViewport(Transform.Position);
        var unit = camera.ScreenFraction(Transform.Position, Transform.WorldScale.Y);
        var emblems = nameCard.EmblemWidth;
        var width = nameCard.Width;
        if (HasOwnLifeBar)
        {
            bottom = BottomOfBar;
            width = MathF.Max(width, WidthOfBar);
        }
        return new Rect(middle.X * Screen.Aspect - (width / 2 + emblems) * unit, middle.Y + bottom * unit,
            (width + emblems) * unit, (nameCard.Top - bottom) * unit);
    }

    public void ActiveBillboardByDistance(ZoneCharacterControl? zcc)
    {
        enable = true;
        ActiveBillboardInner(IsCloseDistanceToShow(zcc), updateDistance: true);
        // Marks the target again, because DeactiveBillboard removes its HP bar and marker.
        if (this == currPicking)
            OnPicking();
        else if (this == currBattleTarget)
            OnBattleTarget();
    }

    public void DeactiveBillboard()
    {
        enable = false;
        ActiveBillboardInner(active: false, updateDistance: false);
    }

    public void AddActiveNameCardOption(eNameCardShowOption option)
    {
        namecardShowOption |= option;
        // Treats the character as near, because each eNameCardShowOption shows the billboard at any distance.
        distShow = true;
        // Skips disabled billboards, because namecardShowOption takes effect when they are enabled again.
        if (!enable)
            return;
        ActiveBillboardInner(active: true, updateDistance: false);
        // Turns and scales the billboard now, not only in the next frame.
        AxisUpdateLoop();
    }

    public void RemoveActiveNameCardOption(eNameCardShowOption option)
    {
        namecardShowOption &= ~option;
        if (enable && namecardShowOption == eNameCardShowOption.None && Character != null)
            ActiveBillboardByDistance(Character);
    }

    public void RefreshName(bool refreshPosition)
    {
        if (nameCard == null || Character is not { } zcc)
            return;
        if (refreshPosition)
            nameCard.AttachTo(Transform, y: 0);
        nameCard.SetName(zcc);
        RefreshNamecardActive();
        if (pickingOrTarget)
            nameCard.SetPickingGuildName(zcc);
    }

    public void RefreshNamecardActive()
    {
        if (nameCard == null || Character is not { } zcc)
            return;
        var shows = GetNameCardActiveByOption() && !namecardDisableDebug;
        nameCard.SetActiveNamecard(shows, zcc);
        RecordPart(eBillBoard.namecard, shows);
    }

    public bool GetNameCardActiveByOption()
    {
        if (Character is not { } zcc)
            return false;
        // Shows all names if a developer has turned on namecardProfile.
        if (namecardProfile)
            return true;
        if (zcc.IsMyPC)
            return showMyName;
        var who = zcc.charAi;
        var hasReason = namecardShowOption != eNameCardShowOption.None;
        if (who.IsUser())
            return hasReason || showCharacterName;
        if (who.IsMonster())
            return hasReason || showMonsterName;
        return !who.IsNpc() || (who.IsAlive() && showNPCName);
    }

    /// <param name="updateDistance">true to check the character's distance to the player every second, false to stop the checks</param>
    void ActiveBillboardInner(bool active, bool updateDistance)
    {
        if (Character is not { } zcc)
            return;
        if (active)
        {
            if (nameCard == null)
                nameCard = PopNamecard(zcc);
            RefreshName(refreshPosition: true);
            RefreshPosition();
            RefreshIndicator();
        }
        else
        {
            CloseParts();
            // Clears the flags of the remaining parts, unless only the distance hides the billboard.
            if (!updateDistance)
                billboardActive = eBillBoard.none;
        }
        _nextDistanceCheck = Never;
        if (updateDistance && !zcc.IsMyPC)
            WatchDistance();
    }

    /// <summary>Checks the character's distance now, and then every second.</summary>
    void WatchDistance()
    {
        // Schedules the next check before CheckShowDitance runs, which may cancel it.
        _nextDistanceCheck = Clock.Time + SecondsBetweenChecks;
        CheckShowDitance();
    }

    /// <summary>Shows or hides the billboard, depending on the player's distance.</summary>
    void CheckShowDitance()
    {
        var zcc = Character;
        if (zcc == null || zcc.IsMyPC)
            return;
        // Hides a disabled billboard. The code below shows it again if the player has just come into range.
        if (!enable)
            ActiveBillboardInner(active: false, updateDistance: false);
        var isClose = IsCloseDistanceToShow(zcc);
        if (isClose == distShow)
            return;
        distShow = isClose;
        ActiveBillboardInner(isClose, updateDistance: true);
    }

    /// <summary>Takes a name card from the pool. Returns null for a boss, whose name is on the HUD.</summary>
    WorldNameCard? PopNamecard(ZoneCharacterControl zcc) => zcc.charAi.IsBossMonster() ? null : PopPart<WorldNameCard>(y: 0);

    void CloseNameCard() => PushPart(ref nameCard);

    void CloseParts()
    {
        CloseNameCard();
        CloseChatBox();
        CloseIndicator();
        CloseDamages();
        CloseLifeBar();
        CloseCandidate();
    }
}
