using Engine;
using static Dowlit.DowlitSkinManager;

namespace Dowlit;

/// <summary>Shows one logged error in a modal window.</summary>
public class MLogPopup : Component, IGuiPass
{
    const int WindowId = 2000;

    readonly MLogDetailView _detailView = new();
    MLogData? _logData;

    public static void Show(MLogData record) => new SceneObject("[Dowlit LogPopup]").AddComponent<MLogPopup>()._logData = record;

    void IGuiPass.DrawGui()
    {
        if (_logData is null)
            return;
        BeginPass(brightGrayColor);
        Gui.ModalWindow(WindowId, FullWindow, () =>
        {
            Gui.BackgroundColor = grayColor;
            TitleRow("Error Popup", Object, 28);
            _detailView.DrawGUI(_logData, hasBackButton: false);
        });
    }
}
