/*
 * Gives callers the character billboard's calls for names, targets, HP bars, markers, chat and
 * damage, all with empty bodies or constant results. A call returns at once, keeps none of its
 * arguments and changes no state, so calls here need no order and accept null or zero. The
 * declaration also names Component as the base class, which holds for the whole partial class even
 * where another declaration omits it.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WorldCharacterBillBoard : Component
{
    public static void CreateWorldBillBoardPool() { } // TODO(Billboards)
    public void RefreshName(bool force) { } // TODO(Billboards)
    public void RefreshLifebarAttach() { } // TODO(Billboards)
    /// <summary>
    /// Takes null as well as a billboard, as do the three methods after it, so callers need no
    /// check of their own.
    /// </summary>
    public static void SetPicking(WorldCharacterBillBoard? newPicking) { } // TODO(Billboards)
    public static void ReleasePicking(WorldCharacterBillBoard? toRelease) { } // TODO(Billboards)
    public static void SetBattleTarget(WorldCharacterBillBoard? newTarget) { } // TODO(Billboards)
    public static void ReleaseBattleTarget(WorldCharacterBillBoard? toRelease) { } // TODO(Billboards)
    /// <summary>
    /// The result is 1 on each axis whatever the transform's scale, so multiplying a size by it
    /// leaves the size unchanged.
    /// </summary>
    public Vector3 GetCurrentScale() => Vector3.One; // TODO(Billboards)
    /// <summary>
    /// Callers must test for null before they enumerate, because they get no list here, not an
    /// empty one.
    /// </summary>
    public List<Transform>? FindIndicatorTransforms() => null; // TODO(Billboards)
    public void RefreshHPOnLevelUp() { } // TODO(Billboards)
    public void AttachCharacter(ZoneCharacterControl newZcc) { } // TODO(Billboards)
    public void DetachCharacter() { } // TODO(Billboards)
    public void SetCharacterHeight(float height) { } // TODO(Billboards)
    public void Show() { } // TODO(Billboards)
    public void Refresh() { } // TODO(Billboards)
    public void RefreshPosition() { } // TODO(Billboards)
    public void RefreshNamecardActive() { } // TODO(Billboards)
    public void SetParentToNamecardBone(bool useBone, ZoneCharacterControl zcc) { } // TODO(Billboards)
    public void ActiveBillboardByDistance(ZoneCharacterControl zcc) { } // TODO(Billboards)
    public void DeactiveBillboard() { } // TODO(Billboards)
    public void CloseLifeBar() { } // TODO(Billboards)
    public void CloseIndicator() { } // TODO(Billboards)
    public void SetMarker(eNameCardMarkerType type) { } // TODO(Billboards)
    public void PlayQuestTouchHereEffect() { } // TODO(Billboards)
    public void UpdateCollectableIndicator(bool show) { } // TODO(Billboards)
    public void UpdateQuestIndicatorActive(bool isActive) { } // TODO(Billboards)
    public void SetRepeatQuestStateIndicator(bool isShow, int visualEffectID) { } // TODO(Billboards)
    public void HandleChatBoxEvent(string msg, bool userChat, bool worldChat) { } // TODO(Billboards)
    public void RefreshLifeBar(int currHp, int maxHp) { } // TODO(Billboards)
    public void AttackerLifebarTimer() { } // TODO(Billboards)
    public void HandleDamageEvent(eActionResultType type, int damage, bool isCri, int combo, Vector3 attackerPos) { } // TODO(Billboards)
    public void HandlePCHurtDamage(int damage, bool isCri, int combo, Vector3 attackerPos) { } // TODO(Billboards)
}
