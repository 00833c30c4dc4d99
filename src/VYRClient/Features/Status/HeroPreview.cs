using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The own character in a window, dressed and armed as in the world. A new look gives it a new figure.</summary>
public sealed class HeroPreview : Component, IEachFrame
{
    /// <summary>To the height of its place.</summary>
    const float Scale = 200 / 416f;

    /// <summary>A little from the side and from above: seen level, soles end in a straight line as if cut off.</summary>
    static readonly Quaternion Facing = Angles.ToRotation(new(-8, 0, 0)) * Angles.ToRotation(new(0, 198, 0));

    /// <summary>Of the page beside its place, in units of the canvas. Figures are not cut off at a list's edge.</summary>
    const float Slack = 4;

    /// <summary>Its middle is where the figure stands, until its list turns to another page.</summary>
    public Widget? Page;

    /// <summary>What it tries on; 0 for what the character wears.</summary>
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
        // It can't be faint: before its window has come up it would stand in the open.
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
            // Until it is destroyed at the frame's end it would be drawn into the new one.
            _model.Object.SetActive(false);
            Destroy(_model.Object);
        }
        _look = look;
        _model = look.Make(Object);
        if (_model == null)
            return;
        _model.SetBattleAniState(battle: false, weaponAni: false, forceset: true, skipAni: false);
        _model.Object.SetLayerDeep(VYRExtensions.idxLayerUI);
        UIModelViewer.ForceDetail(_model.Object, 0);
        var gaze = _model.Object.AddComponent<AimIK>();
        gaze.Weight = 0.8f;
        gaze.Reach = 75;
        var height = GetComponent<Widget>()!.Height;
        _model.Transform.LocalPosition = new(0, -height / 2, 0);
        _model.Transform.LocalRotation = Facing;
        _model.Transform.LocalScale = new Vector3(Scale * height);
    }
}
