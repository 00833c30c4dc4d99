/*
 * Runs the radar at two rates. About every 0.15 seconds, UpdateRadar sorts the characters in range
 * into kinds and gives each a mark from that kind's pool; in each frame, Follow moves these marks
 * and the map around the player. Both share the pools and the counts of used marks, and both pause
 * while the radar is collapsed. OnInit must run first, because it finds the widgets that the other
 * methods use. The area's name and colours change only through SetAreaName and Refresh.
 */
using System.Numerics;
using Engine;
using VYRShareLib;
using static VYRClient.UIRadarPoint;

namespace VYRClient;

/// <summary>Shows the player's surroundings as a small map with north up.</summary>
public partial class WidgetHudRadar : UIVYRWidget, IEachFrame
{
    /// <summary><c>radarSight</c>: range in metres. <c>radarSize</c>: local units per metre.</summary>
    const float radarSight = 26.923078f, radarSightSqr = 724.8522f, radarSize = 2.66666f;

    /// <summary>
    /// Least time in seconds between two runs of UpdateRadar.
    /// </summary>
    const float updateTime = 0.15f;
    /// <summary>
    /// Equals the number of kinds only while radarEnd stays the last enum member. It sizes the
    /// arrays that are indexed by kind.
    /// </summary>
    const int nRadarPointType = (int)radarPointType.radarEnd;
    const string COLOR_GREEN = "#C8FF8CFF", COLOR_RED = "#FF5E5EFF", COLOR_ORENGE = "#FF8F27FF", COLOR_VIOLET = "#FFFF27FF";

    /// <summary>
    /// One pool for each kind, null until TakePoint first needs it. Marks are hidden and reused,
    /// not removed, so a pool stays at its largest size.
    /// </summary>
    readonly List<UIRadarPoint>?[] _nguiRadarPoints = new List<UIRadarPoint>?[nRadarPointType];
    /// <summary>
    /// For each kind, the marks below this index are in use. Follow moves only those.
    /// </summary>
    readonly int[] _nguiRadarPointsUsed = new int[nRadarPointType];
    TextureWidget gObjRadarPoint = null!;
    Transform radarPlayerPoint = null!, maskPanel = null!;
    Label labelLocation = null!, labelLocationPoint = null!, labelsafetyZoneTitle = null!;
    bool isOpenUI = true;
    /// <summary>
    /// Starting at -1 lets ShowCoordinates run as soon as Clock.Time is above 0.
    /// </summary>
    float updateDelta, lastTimeUpdateLableLocation = -1;
    (int X, int Z)? _shownCoordinates;
    (string? NameKey, eAreaPKType PkType)? _area;

    public Vector3 radarCenter => ZonePlayer.OwnCharacter is { } own ? own.Transform.Position : Vector3.Zero;

    /// <summary>Expands or collapses the radar, and saves this state.</summary>
    public void OnBtnOpen(bool isOpen)
    {
        // EachFrame reads this flag, while ShowWidgetUI reads the visibility of btn_hide. Both
        // must change together.
        isOpenUI = isOpen;
        SetVisible("obj_radarcontents", isOpen);
        SetVisible("panel_radarMask", isOpen);
        SetVisible("btn_hide", isOpen);
        SetVisible("btn_open", !isOpen);
        GameConfig.Account?.clientSave.radarUIOpen = isOpen;
    }

    /// <param name="nameKey">localization key of the area's name; null for no name</param>
    public void SetAreaName(string? nameKey, eAreaPKType pkType)
    {
        // Kept so that Refresh can build the texts again.
        _area = (nameKey, pkType);
        labelLocation.Text = Localization.Get(nameKey) ?? "";
        SetVisible("spr_place", labelLocation.Text.Length > 0);
        // The guarded siege case must come before the plain one, which shows a siege area as safe
        // outside siege time. The siege state is read only here, so a change shows with the next
        // call.
        var (hex, title) = pkType switch
        {
            // Shows normal areas as PvP zones, because players can also fight each other there.
            eAreaPKType.Normal => (COLOR_RED, "Ui_MiniMap_PVPZone"),
            eAreaPKType.FreePK => (COLOR_ORENGE, "Ui_MiniMap_FreePKZone"),
            eAreaPKType.Siege when SiegeManager.instance.IsSiegeTimeCurrentZone => (COLOR_VIOLET, "Ui_MiniMap_SiegeZone"),
            eAreaPKType.SaftyArea or eAreaPKType.Siege => (COLOR_GREEN, "Ui_MiniMap_SafeZone"),
            _ => ("", null), // unknown type
        };
        if (title is null)
            return;
        var color = UIAssist.HexToColor(hex);
        labelsafetyZoneTitle.Color = color;
        labelLocation.Color = color;
        labelsafetyZoneTitle.Text = Localization.Get(title)!;
    }

    /// <summary>Updates the area's name, because the language may have changed.</summary>
    public override void Refresh()
    {
        if (_area is { } area)
            SetAreaName(area.NameKey, area.PkType);
    }

    /// <summary>Shows the zone's map, and puts the player's mark in the centre of the radar.</summary>
    public bool SetUIRadarPlayer()
    {
        radarPlayerPoint.LocalPosition = Vector3.Zero;
        ShowZoneMap();
        return true;
    }

    /// <summary>Shows the map again, unless the radar is collapsed.</summary>
    public void ShowWidgetUI() => SetVisible("panel_radarMask", GetVisible("btn_hide"));

    /// <summary>
    /// Leaves isOpenUI and btn_hide as they are, so that ShowWidgetUI can restore the earlier
    /// state.
    /// </summary>
    public void HideWidgetUI() => SetVisible("panel_radarMask", false);

    public void StartTutorial() => OnBtnOpen(isOpen: true);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "obj_radar")
            WindowMap.Open();
        else if (key is "btn_open" or "btn_hide")
            OnBtnOpen(key == "btn_open");
    }

    void IEachFrame.EachFrame()
    {
        // Also counts while the radar is collapsed, so the marks are usually renewed in the first
        // frame after it expands.
        updateDelta += Clock.Delta;
        if (!isOpenUI || ZonePlayer.OwnCharacter is not { } own)
            return;
        if (updateDelta >= updateTime)
        {
            // Drops the remainder instead of carrying it over. With frames of 0.02 seconds, the
            // update comes at every eighth frame, after 0.16 seconds.
            updateDelta = 0;
            UpdateRadar(own);
        }
        // Must follow UpdateRadar, which stores only world positions in the marks. Follow turns
        // them into positions on the radar.
        Follow(own.GetLocomotion().Position.ToVector2());
    }

    void UpdateRadar(ZoneCharacterControl own)
    {
        // Turns only the player's mark, because the map keeps north up. The sign changes because
        // the heading and the mark's rotation count in opposite directions.
        var yaw = Angles.ToRotation(0, 0, -own.Transform.EulerAngles.Y);
        if (radarPlayerPoint.LocalRotation != yaw)
            radarPlayerPoint.LocalRotation = yaw;
        PlacePoints(own);
        ShowCoordinates(own.GetLocomotion().Position);
    }

    protected override void OnInit()
    {
        gObjRadarPoint = GetUIEventObjectMust<TextureWidget>("RadarPoint");
        radarPlayerPoint = GetUIEventObjectMust<Transform>("Player");
        maskPanel = GetUIEventObjectMust<Transform>("panel_radarMask");
        zoneMap = GetUIEventObjectMust<TextureWidget>("tex_map");
        labelLocation = GetUIEventObjectMust<Label>("lbl_mylocation");
        labelLocationPoint = GetUIEventObjectMust<Label>("lbl_mylocationpoint");
        labelsafetyZoneTitle = GetUIEventObjectMust<Label>("lbl_safetyZoneTitle");
        OnBtnOpen(GameConfig.Account?.clientSave.radarUIOpen ?? true);
    }

    static radarPointType KindOf(CharacterAi other, CharacterAi own, bool isPicked)
    {
        if (other.IsUser())
            return other == own ? radarPointType.none : KindOfPlayer(other, own, isPicked);
        // Tests for bosses first, because a boss is also a monster and would otherwise get the
        // ordinary mark.
        if (other.IsMonster() && other.IsBossMonster())
            return isPicked ? radarPointType.radarSelectedBossMonster : radarPointType.radarBossMonster;
        if (other.IsMonster())
            return isPicked ? radarPointType.radarSelectedMonster : radarPointType.radarMontser;
        // The remaining kinds take their texture from radarIcon in InitRadar, so a character
        // without one gets no mark.
        if (string.IsNullOrEmpty(other.GetCharacterStatData()?.Interaction?.radarIcon))
            return radarPointType.none;
        if (other.IsNpc())
            return radarPointType.radarInteractiveNPC;
        var isFieldObject = other.IsFieldObject() && other.GetNpcType() != eNPCType.QuestCollectable;
        return isFieldObject ? radarPointType.radarFieldObject : radarPointType.none;
    }

    static radarPointType KindOfPlayer(CharacterAi other, CharacterAi own, bool isPicked)
    {
        // The first match wins: crown owner, party, guild, then outlaw. An outlaw in the player's
        // own party therefore shows as a party member.
        if (SiegeManager.instance.IsSiegeTimeCurrentZone && other.charGuId == SiegeManager.instance.BattleInfo.CrownOwnerCharID)
            return radarPointType.radarSiegeCrownOwner;
        if (PartyManager.Instance.MyParty is { } party)
        {
            foreach (var member in party.charDisplayList)
            {
                if (member.charGuId == other.charGuId)
                    return radarPointType.radarParty;
            }
        }
        // A guildId of 0 means no guild. Without this test, two players without a guild would
        // count as guild mates.
        if (own.guildId != 0 && own.guildId == other.guildId)
            return radarPointType.radarGuild;
        var isOutlaw = other.GetChao() > 0;
        if (!isOutlaw)
            return radarPointType.none;
        return isPicked ? radarPointType.radarSelectedHostileUser : radarPointType.radarHostileUser;
    }

    void PlacePoints(ZoneCharacterControl own)
    {
        var center = own.GetLocomotion().Position.ToVector2();
        var picked = ZonePlayer.Instance.pickingZCC.Get();
        // Resets only the counts. The marks stay in their pools for TakePoint to hand out again.
        Array.Clear(_nguiRadarPointsUsed);
        foreach (var zcc in ZoneManager.Instance.ZCCList)
        {
            var position = zcc.GetLocomotion().Position.ToVector2();
            // Compares squares to save the root. An offset of 15 and 20 metres gives 625 and is in
            // range; 20 and 20 gives 800 and is skipped.
            if (Vector2.DistanceSquared(position, center) > radarSightSqr)
                continue;
            var ai = zcc.GetCharacterAi();
            var kind = KindOf(ai, own.GetCharacterAi(), zcc == picked);
            if (kind == radarPointType.none)
                continue;
            // Stores the guardian's id, because the map shows the siege's crown at the guardian.
            if (kind == radarPointType.radarInteractiveNPC && ai.IsGuardianActor())
                SiegeManager.instance.BattleInfo.CrownNpczId = ai.zId;
            var point = TakePoint(kind);
            // Must be set before InitRadar, which uses it to look up the icon of NPCs and field
            // objects.
            point.characterId = ai.charId;
            point.InitRadar(kind);
            point.Place = position;
        }
        for (var kind = 0; kind < nRadarPointType; kind++)
        {
            // With 5 marks in the pool and 3 used, shows marks 0 to 2 and hides 3 and 4. For a
            // null pool the comparison is false, so the loop ends at once.
            for (var i = 0; i < _nguiRadarPoints[kind]?.Count; i++)
                _nguiRadarPoints[kind]![i].Object.SetActive(i < _nguiRadarPointsUsed[kind]);
        }
    }

    /// <summary>Returns an unused mark of the given kind, or a new one.</summary>
    UIRadarPoint TakePoint(radarPointType kind)
    {
        // Uses a pool for each kind, so that marks seldom change their texture.
        var pool = _nguiRadarPoints[(int)kind] ??= [];
        var used = _nguiRadarPointsUsed[(int)kind];
        if (used == pool.Count)
            pool.Add(CreatePoint());
        _nguiRadarPointsUsed[(int)kind] = used + 1;
        return pool[used];
    }

    UIRadarPoint CreatePoint()
    {
        var point = new SceneObject("RadarPoint", maskPanel.Object) { Layer = Object.Layer };
        point.Transform.LocalScale = gObjRadarPoint.Transform.LocalScale;
        var icon = point.AddComponent<TextureWidget>();
        // Marks of selected targets keep this texture and size, because InitRadar sets none for
        // them.
        icon.MainTexture = gObjRadarPoint.MainTexture;
        icon.Depth = gObjRadarPoint.Depth;
        icon.SetSize(gObjRadarPoint.Width, gObjRadarPoint.Height);
        return point.AddComponent<UIRadarPoint>();
    }

    void ShowCoordinates(Vector3 position)
    {
        if (Clock.Time <= lastTimeUpdateLableLocation + 1)
            return;
        lastTimeUpdateLableLocation = Clock.Time;
        (int X, int Z) coordinates = ((int)position.X, (int)position.Z);
        // Skips the text while the whole metres are unchanged. The casts cut towards zero, so 12.9
        // and -3.7 show as [12.-3].
        if (coordinates != _shownCoordinates)
            labelLocationPoint.Text = $"[{coordinates.X}.{coordinates.Z}]";
        _shownCoordinates = coordinates;
    }
}
