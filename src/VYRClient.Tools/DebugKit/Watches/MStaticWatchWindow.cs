using Engine;

namespace Dowlit;

public class MStaticWatchWindow : MModalWindow
{
    readonly MStaticWatchGUI _item;

    public MStaticWatchWindow() => _item = new MStaticWatchGUI { CloseAction = Close };

    protected override string Title => "[StaticWatch] Class finder";
    protected override Rect Area => DowlitSkinManager.FullWindow;

    public static MStaticWatchWindow Show() => new SceneObject("[Dowlit StaticWatchWindow]").AddComponent<MStaticWatchWindow>();

    protected override void DrawBody() => _item.DrawGUI();
}
