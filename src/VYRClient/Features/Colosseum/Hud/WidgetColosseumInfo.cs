/*
 * Shows the wave number together with either the monsters left or a message that the wave is over.
 * ShowUpdate opens the widget and hands its values to UpdateData, which stores them in the
 * instance and calls Refresh to draw them.
 */
using Engine;

namespace VYRClient;

/// <summary>The current wave, and the number of its monsters that are left.</summary>
public class WidgetColosseumInfo : UIVYRWidget
{
    int _wave, _monsters;
    bool _isWaveOver;

    public static void Close() => UIManager.Hide<WidgetColosseumInfo>();

    public static void ShowUpdate(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        UIManager.Open<WidgetColosseumInfo>();
        UpdateData(wave, monsters, state);
    }

    /// <summary>Updates the widget, but does not open it.</summary>
    public static void UpdateData(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        // Without an open instance the values are dropped, not kept for a later opening.
        if (UIManager.Find<WidgetColosseumInfo>() is { } info)
        {
            info._wave = wave;
            info._monsters = monsters;
            // WaitNextWave swaps obj_Playing for obj_End, and the monster count gives way to the
            // wave-end message.
            info._isWaveOver = state == ColosseumManager.eColosseumState.WaitNextWave;
            info.Refresh();
        }
    }

    public override void Refresh()
    {
        SetLabel("lbl_waveno", Localization.Format("Colosseum_WaveInfoTitle", _wave));
        SetVisible("obj_Playing", !_isWaveOver);
        SetVisible("obj_End", _isWaveOver);
        SetLabel("lbl_mobno", _isWaveOver ? Localization.Get("Colosseum_WaveEndInfo_Msg") : Localization.Format("Colosseum_MonsterNoInfo", _monsters));
    }
}
