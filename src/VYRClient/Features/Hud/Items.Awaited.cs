/*
 * Declares alarm, cooldown, quick slot and battle result members of the HUD. The methods here have
 * empty bodies, so a call changes nothing and reports no error.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class AlarmManager
{
    public enum eAlarmType { None, ItemGain } // TODO(Hud)
    /// <summary>
    /// Being a record struct, two alarms are equal only when all five fields are, so the same item
    /// with another count is a different alarm.
    /// </summary>
    public record struct stAlarm(eAlarmType alarmType, int Id, long count, object? obj, bool popupOpen); // TODO(Hud)
    public void AddAlarm(stAlarm alarm) { } // TODO(Hud)
    public void DeleteAlarm(eAlarmType type, int id) { } // TODO(Hud)
}

public partial class UICoolDown : Component
{
    public void OnReset() { } // TODO(Hud)
    public void StartCooldown(float coolTime, float remainTime, int id) { } // TODO(Hud)
}

public partial class WidgetHudBtn
{
    public void RefreshAttackBtn() { } // TODO(Hud)
}

public partial class WidgetHudQuickSlot : UIVYRWidget
{
    public void UseQuickSlotItemFromServer(int slotIndex, Item? item, float lastUseCoolTime) { } // TODO(Hud)
}

public partial class CardBattleResultInfo
{
    /// <summary>
    /// Exp and ExpDown are separate types, so a list keyed by type can hold a gain and a loss side
    /// by side.
    /// </summary>
    public enum eCardBattleResultType { None, Exp, Gold, ExpDown } // TODO(Hud)
}

public partial class WidgetBattleResultInfo
{
    public record struct stBattleResultInfo(CardBattleResultInfo.eCardBattleResultType resultType, long resultValue, float fTime); // TODO(Hud)
    public static void AddInfo(stBattleResultInfo st) { } // TODO(Hud)
}
