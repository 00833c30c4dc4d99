/*
 * Reuses the wave banner with a success title and a reward slot. The inherited countdown hides it
 * and then calls OnAutoClose, which announces the next wave, so the two messages follow one
 * another.
 */
using Engine;

namespace VYRClient;

/// <summary>The banner at the end of a wave, with its reward.</summary>
public class PopupColosseumWaveAlarmComplete : PopupColosseumWaveAlarm
{
    public static void Show(int wave, int rewardItemID, long rewardItemCount)
    {
        var banner = UIManager.Open<PopupColosseumWaveAlarmComplete>()!;
        banner.SetWindowData("Colosseum_WaveSuccessInfoTitle", wave);
        banner.ShowInSlot("obj_reward_slot", UITables.ItemData(rewardItemID), rewardItemCount);
    }

    protected override void OnAutoClose() => PopupHudMessageBox.Show(Localization.Get("Colosseum_NextWaveInfo_Msg"), Toast.Seconds, delayTime: 1);
}
