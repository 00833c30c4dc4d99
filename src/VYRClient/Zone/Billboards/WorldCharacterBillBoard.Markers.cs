/*
 * Chooses and updates the markers above a character, all held by one pooled WorldIndicator.
 * SetMarker stores the wanted marker and RefreshIndicator then either fills the indicator through
 * SetupZCB or returns it to the pool. The marker type and the quest marker's hidden flag live in
 * the billboard, so they outlast the indicator and are applied again to the next one. The other
 * setters only forward to an indicator that exists.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Markers above NPCs, objects and monsters.
public partial class WorldCharacterBillBoard
{
    WorldIndicator? indicator;
    eNameCardMarkerType markerType;

    /// <summary>Whether the quest marker is hidden, for example because nearer characters have one.</summary>
    bool _isQuestIndicatorDisable;

    public WorldIndicator? Indicator => indicator;

    /// <summary>Whether NPCs of this type have the talk marker.</summary>
    public static bool IsCanTalkNpc(eNPCType type) => type is eNPCType.Shop or eNPCType.AuctionHouse or eNPCType.Storage or eNPCType.Librarian
        or eNPCType.Teleporter or eNPCType.DailyContents or eNPCType.Shard or eNPCType.Trevi or eNPCType.Religion or eNPCType.BattlefieldUnion
        or eNPCType.Flight or eNPCType.Craft or eNPCType.PkItemResotre or eNPCType.PkChaoPointRestore;

    /// <summary>Sets the marker. Quest collectables without a marker hide their billboard.</summary>
    public void SetMarker(eNameCardMarkerType type)
    {
        // Must be stored first: ActiveBillboardByDistance can reach SetupZCB, which would still
        // read None for a collectable and switch the billboard off again.
        markerType = type;
        var isMarked = type != eNameCardMarkerType.None;
        RecordPart(eBillBoard.quest, isMarked);
        if (IsQuestCollectable() && isMarked)
            ActiveBillboardByDistance(Character);
        else if (IsQuestCollectable())
            DeactiveBillboard();
        // For a collectable that has just been hidden, enable is false here, so this takes the
        // closing branch.
        RefreshIndicator();
    }

    public void RefreshIndicator()
    {
        if (enable && distShow && Character is { } zcc)
            SetupZCB(zcc);
        else
            CloseIndicator();
    }

    public void CloseIndicator() => PushPart(ref indicator);

    public void PlayQuestTouchHereEffect()
    {
        if (indicator != null)
            indicator.PlayQuestTouchHereEffect();
    }

    public void UpdateCollectableIndicator(bool show)
    {
        if (indicator != null)
            indicator.SetCollectableIndicator(show);
    }

    public void UpdateQuestIndicatorActive(bool isActive)
    {
        // Stored even without an indicator, so that ShowMarkerNPCFieldObj can apply it once there
        // is one.
        _isQuestIndicatorDisable = !isActive;
        if (indicator != null)
            indicator.UpdateQuestIndicatorActive(isActive);
    }

    public void SetRepeatQuestStateIndicator(bool isShow, int visualEffectID)
    {
        // The billboard keeps no copy of this state, so a call without an indicator has no effect
        // later.
        if (indicator != null)
            indicator.SetRepeatQuestStateIndicator(isShow, visualEffectID);
    }

    public List<Transform>? FindIndicatorTransforms() => indicator != null ? indicator.FindCurrentIndicatorList() : null;

    bool IsQuestCollectable() => Character is { } zcc && zcc.IsBehavior(BehaviorID.QuestCollectable);

    /// <summary>Shows the markers of an NPC, an object or a monster.</summary>
    void SetupZCB(ZoneCharacterControl zcc)
    {
        var who = zcc.charAi;
        var canHaveMarkers = who.IsNpc() || who.IsFieldObject() || who.IsMonster();
        if (!canHaveMarkers || zcc.GetZoneCharacterBehavior() is not { } behavior)
            return;
        // DeactiveBillboard closes all parts and clears enable, so the billboard stays off until
        // ActiveBillboardByDistance runs, which SetMarker calls once the collectable has a marker.
        if (markerType == eNameCardMarkerType.None && IsQuestCollectable())
        {
            DeactiveBillboard();
            return;
        }
        var markers = CreateIndicator();
        markers.SetGeneralIndicator(bEnable: true, who.charId);
        ShowTalkIndicator(markers, who);
        ShowMarkerNPCFieldObj(markers, who, behavior);
    }

    WorldIndicator CreateIndicator()
    {
        // Reuses the present indicator, because refreshes and selection both come here repeatedly.
        if (indicator == null)
            indicator = PopPart<WorldIndicator>(y: 0);
        return indicator;
    }

    void ShowTalkIndicator(WorldIndicator markers, CharacterAi who)
    {
        var canTalk = IsCanTalkNpc(who.GetNpcType());
        markers.SetTalkIndicator(canTalk, who.charId);
        RecordPart(eBillBoard.talkNPC, canTalk);
    }

    void ShowMarkerNPCFieldObj(WorldIndicator markers, CharacterAi who, ZoneCharacterBehavior behavior)
    {
        // Either reason is enough: a Shop NPC whose markerType is Quest gets the quest marker
        // beside its talk marker.
        var givesQuest = who.GetNpcType() == eNPCType.Quest && !behavior.IsNullQuest();
        // Uses a special effect for quest markers above monsters.
        var effect = who.IsMonster() ? (int)EffectManager.eEffectId.QuestMonsterEffect : WorldIndicator.NullEffectID;
        markers.SetQuestIndicator(givesQuest || markerType == eNameCardMarkerType.Quest, effect);
        // Repeats the stored flag, since the indicator may have just come from the pool.
        markers.UpdateQuestIndicatorActive(!_isQuestIndicatorDisable);
        // Runs last because SetRepeatQuestStateIndicator ignores calls until the indicator exists.
        if (behavior.GetBehavior() is ZoneCharacterBehavior_RepeatQuestNPC board)
            board.UpdateRepeatQuestStateIndicator();
    }
}
