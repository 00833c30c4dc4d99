using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the player's character in a window, optionally with a costume to try on.</summary>
public sealed class HeroPreview : Component, IEachFrame
{
    /// <summary>Scale of the model per unit of the widget's height.</summary>
    const float Scale = 200 / 416f;

    /// <summary>Rotation of the model. Seen straight from the front, its soles would look cut off.</summary>
    static readonly Quaternion Facing = Angles.ToRotation(new(-8, 0, 0)) * Angles.ToRotation(new(0, 198, 0));

    /// <summary>Horizontal distance from <see cref="Page"/>'s center, in UI units, beyond which the model is hidden.</summary>
    const float Slack = 4;

    /// <summary>Viewport of the scrolling pages; null if the model is not on a page.</summary>
    public Widget? Page;

    /// <summary>The costume that the model tries on; 0 for the equipped one.</summary>
    public int CostumeId { get; set; }

    ModelAppearance? _look;
    ModelController? _model;

    protected override void OnStart() => GetComponent<Widget>()!.Embeds3D = true;

    void IEachFrame.EachFrame()
    {
        if (ZonePlayer.OwnCharacter is { } own && ModelAppearance.Of(own) is { } look)
        {
            if (DataManager.Instance.GetItemData(CostumeId) is { } costume)
                look = look with { ModelId = costume.modelId, CostumeId = CostumeId };
            if (look != _look)
                CreateModel(look);
        }
        // Hides the model while its page is scrolled away or faded, because models cannot be clipped or transparent.
        if (_model != null)
        {
            var isPageShown = Page == null || MathF.Abs(Page.Transform.InversePoint(Transform.Position).X) < Slack;
            _model.Object.SetActive(isPageShown && GetComponent<Widget>()!.FinalAlpha > 0.9f);
        }
    }

    void CreateModel(ModelAppearance look)
    {
        if (_model != null)
        {
            // Hides the old model at once, because Destroy takes effect only at the frame's end.
            _model.Object.SetActive(false);
            Destroy(_model.Object);
        }
        _look = look;
        _model = look.Make(Object);
        if (_model == null)
            return;
        _model.SetBattleAniState(battle: false, weaponAni: false, forceset: true, skipAni: false);
        _model.Object.SetLayerDeep(VYRExtensions.idxLayerUI);
        UIModelViewer.ForceDetail(_model.Object, level: 0);
        var gaze = _model.Object.AddComponent<AimIK>();
        gaze.Weight = 0.8f;
        gaze.Reach = 75; // degrees
        var height = GetComponent<Widget>()!.Height;
        _model.Transform.LocalPosition = new(0, -height / 2, 0);
        _model.Transform.LocalRotation = Facing;
        _model.Transform.LocalScale = new Vector3(Scale * height);
    }
}
