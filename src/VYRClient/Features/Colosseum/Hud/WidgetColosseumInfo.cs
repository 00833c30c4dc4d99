using Engine;

namespace VYRClient;

/// <summary>The current wave, and the number of its monsters that are left.</summary>
public class WidgetColosseumInfo : UIVYRWidget
{
    int _wave, _monsters;
    bool _isOver;

    public static void Close() => UIManager.Hide<WidgetColosseumInfo>();

    public static void ShowUpdate(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        UIManager.Open<WidgetColosseumInfo>();
        UpdateData(wave, monsters, state);
    }

    /// <summary>Updates the widget, but does not open it.</summary>
    public static void UpdateData(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        if (UIManager.Find<WidgetColosseumInfo>() is { } info)
        {
            info._wave = wave;
            info._monsters = monsters;
            info._isOver = state == ColosseumManager.eColosseumState.WaitNextWave;
            info.Refresh();
        }
    }

    public override void Refresh()
    {
        SetLabel("lbl_waveno", Localization.Format("Colosseum_WaveInfoTitle", _wave));
        SetVisible("obj_Playing", !_isOver);
        SetVisible("obj_End", _isOver);
        SetLabel("lbl_mobno", _isOver ? Localization.Get("Colosseum_WaveEndInfo_Msg") : Localization.Format("Colosseum_MonsterNoInfo", _monsters));
    }
}
