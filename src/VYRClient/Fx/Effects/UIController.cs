using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Draws 3D objects in front of a UI widget or behind it.</summary>
public class UIController : Component
{
    readonly List<Renderer> mRenderers = [];
    readonly List<int> mOldLayers = [];
    Widget? mTargetWidget;
    eUIRenderType mType;

    /// <summary>Sets the layer of an object and all objects below it.</summary>
    [PublicAPI] public static void ChangeLayers(SceneObject target, int layer) => UIAssist.SetLayerRecursively(target, layer, changed: null);
    [PublicAPI] public static void ChangeLayers(SceneObject target, string layerName) => ChangeLayers(target, Layers.ByName(layerName));

    public void SetEffect(eUIRenderType type)
    {
        Init();
        mType = type;
    }

    public void SetUIRenderer(SceneObject shown)
    {
        // Skips a second call, which would store the UI layer as the renderers' original layer.
        if (mRenderers.Count > 0)
            return;
        shown.AllInChildren(mRenderers, inactiveToo: true);
        SetUILayer();
    }

    /// <summary>Detaches from the widget, and restores the renderers' layers.</summary>
    public void Init()
    {
        SetTargetUI(null);
        RestoreUILayer();
        mRenderers.Clear();
    }

    public void SetTargetUI(Widget? widget)
    {
        if (mTargetWidget != null)
            mTargetWidget.RemoveEmbedded3D(Object);
        mTargetWidget = widget;
        if (widget != null)
            widget.AddEmbedded3D(Object, mType == eUIRenderType.BACK);
    }

    void SetUILayer()
    {
        foreach (var renderer in mRenderers)
            mOldLayers.Add(renderer.Object.Layer);
        foreach (var renderer in mRenderers)
        {
            renderer.Object.Layer = VYRExtensions.idxLayerUI;
            if (renderer.GetComponent<UIParticleRenderQueueController>() is { } shift)
                renderer.SortingOrder = shift.value;
        }
    }

    void RestoreUILayer()
    {
        for (var i = 0; i < mOldLayers.Count; i++)
        {
            if (mRenderers[i] != null)
                mRenderers[i].Object.Layer = mOldLayers[i];
            else
                Log.Error("RestoreUILayer : mRenderers[i] is null");
        }
        mOldLayers.Clear();
    }
}
