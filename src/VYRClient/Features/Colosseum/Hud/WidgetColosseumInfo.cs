using Engine;

namespace VYRClient;

/// <summary>The wave that is fought, and how many of it are left.</summary>
public class WidgetColosseumInfo : UIVYRWidget
{
    public static void Close() => UIManager.Instance.HideUI(UIName.WIDGET_COLOSSEUM_INFO);

    public static void ShowUpdate(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        UIManager.Open<WidgetColosseumInfo>();
        UpdateData(wave, monsters, state);
    }

    /// <summary>Opens nothing.</summary>
    public static void UpdateData(int wave, int monsters, ColosseumManager.eColosseumState state)
    {
        if (UIManager.Find<WidgetColosseumInfo>() is { } info)
            info.SetWindowData(wave, monsters, state == ColosseumManager.eColosseumState.WaitNextWave);
    }

    void SetWindowData(int wave, int monsters, bool isOver)
    {
        SetLabel("lbl_waveno", Localization.Format("Colosseum_WaveInfoTitle", wave));
        SetVisible("obj_Playing", !isOver);
        SetVisible("obj_End", isOver);
        SetLabel("lbl_mobno", isOver ? Localization.Get("Colosseum_WaveEndInfo_Msg") : Localization.Format("Colosseum_MonsterNoInfo", monsters));
    }
}
