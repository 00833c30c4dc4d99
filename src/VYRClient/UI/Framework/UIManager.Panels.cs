using System.Numerics;
using Engine;

namespace VYRClient;

// The root of the UI in the current scene, with its camera and layers.
public partial class UIManager
{
    readonly record struct Layer(eUIPanelType Type, string Name, float Z, int Depth, int StartQueue);

    const string mUIRootPrefabPath = "Common/UIRoot";
    const string mUICameraPrefabPath = "Common/UICamera";

    static readonly eUIPanelType[] _panelTypesForHide = [eUIPanelType.Widget, eUIPanelType.Window, eUIPanelType.Popup1, eUIPanelType.Popup2, eUIPanelType.Popup3];

    static readonly Layer[] Layers =
    [
        new(eUIPanelType.Widget, "WidgetPanel", 5000, 100, 3000),
        new(eUIPanelType.Window, "WindowPanel", 4000, 2000, 4000),
        new(eUIPanelType.Popup1, "PopupPanel1", 3000, 3000, 5000),
        new(eUIPanelType.Popup2, "PopupPanel2", 2000, 4000, 6000),
        new(eUIPanelType.Popup3, "PopupPanel3", 1000, 5000, 7000),
        new(eUIPanelType.Lock, "LockPanel", 0, 6000, 8000),
        new(eUIPanelType.Pool, "PoolPanel", 0, 0, 0),
    ];

    readonly Panel?[] UIPanels = new Panel?[(int)eUIPanelType.__MAX__];

    public UIRoot? RootUI { get; private set; }
    public UICamera? UI2DCamera { get; private set; }

    public Panel? GetUIPanel(eUIPanelType type)
    {
        var panel = UIPanels[(int)type];
        return panel == null ? null : panel;
    }

    public void InitUI(Scene scene) => InitUI(scene.FindObjectOfTypeInScene<UIRoot>());

    /// <summary>Sets the UI root up. Finds or creates it if <paramref name="root"/> is null.</summary>
    public void InitUI(UIRoot? root = null)
    {
        initialized = true;
        if (root == null)
            root = VYRExtensions.FindObjectOfTypeInActiveScene<UIRoot>();
        if (root == null)
            root = MakeFromTemplate<UIRoot>(mUIRootPrefabPath);
        RootUI = root;
        if (root == null)
            return;
        UI2DCamera = root.GetInChildren<UICamera>();
        Array.Clear(UIPanels);
        foreach (var panel in root.Object.AllInChildren<Panel>())
        {
            var layer = Array.FindIndex(Layers, known => known.Name == panel.Object.Name);
            if (layer >= 0)
                UIPanels[(int)Layers[layer].Type] = panel;
        }
        if (UI2DCamera == null)
            UI2DCamera = MakeFromTemplate<UICamera>(mUICameraPrefabPath);
        foreach (var layer in Layers)
            SetUp(layer, root.Object);
        isCollecting = false;
        isTalkingNPC = false;
        TalkTakesKeys = false;
        _isLockWhenOpenDialogAfterNPCInteraction = false;
    }

    /// <summary>Shows a panel if <paramref name="layer"/> is the UI layer; otherwise makes it transparent.</summary>
    public void ChangePanelLayer(eUIPanelType type, int layer)
    {
        var panel = type is eUIPanelType.None or eUIPanelType.__MAX__ ? null : GetUIPanel(type);
        if (panel != null)
            panel.Alpha = layer == VYRExtensions.idxLayerUI ? 1 : 0;
    }

    /// <summary>Whether a cutscene or video has hidden the UI.</summary>
    public bool IsHiddenForScene => GetUIPanel(eUIPanelType.Window) is { Alpha: 0 };

    /// <summary>Hides or shows the UI for a cutscene or video. Captions stay visible.</summary>
    public void HidePanelsForScene(bool isHide)
    {
        foreach (var type in _panelTypesForHide)
        {
            ChangePanelLayer(type, isHide ? VYRExtensions.idxLayerHide : VYRExtensions.idxLayerUI);
            // Blocks input for a moment, so that a late click on "Skip" does not hit a window that reappears.
            if (!isHide && GetUIPanel(type) is { } panel)
                UIEvents.BlockInput(panel.Object);
        }
    }

    void SetUp(in Layer layer, SceneObject root)
    {
        var panel = UIPanels[(int)layer.Type];
        if (panel == null)
        {
            var child = new SceneObject(layer.Name, root) { Layer = VYRExtensions.idxLayerUI };
            child.Transform.LocalPosition = new Vector3(0, 0, layer.Z);
            panel = child.AddComponent<Panel>();
            UIPanels[(int)layer.Type] = panel;
        }
        // Skips the pool's panel, because the windows in it are hidden and need no drawing order.
        if (layer.Type == eUIPanelType.Pool)
            return;
        panel.Depth = layer.Depth;
        panel.StartQueue = layer.StartQueue;
        panel.SortingLayer = "UI";
        panel.SortingOrder = 0;
    }

    static T? MakeFromTemplate<T>(string path) where T : Component
    {
        var template = UIResources.Load<Template>(mUIPrefabPath + path);
        return template == null ? null : template.Instantiate().GetInChildren<T>();
    }
}
