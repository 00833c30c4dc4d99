using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The own character in a window, dressed and armed as in the world. A new look gives it a new figure.</summary>
public sealed class OwnFigure : Component, IEachFrame
{
    /// <summary>To the height of its place.</summary>
    const float Scale = 200 / 416f;
    const float Turn = 198;

    /// <summary>Of the page beside its place, in units of the canvas. Figures are not cut off at a list's edge.</summary>
    const float Slack = 4;

    /// <summary>Its middle is where the figure stands, until its list turns to another page.</summary>
    public Widget? Page;

    /// <summary>What it tries on; 0 for what the character wears.</summary>
    public int CostumeId { get; set; }

    CharacterDouble? _look;
    ModelController? _figure;

    protected override void OnStart() => GetComponent<Widget>()!.HoldsScene = true;

    void IEachFrame.EachFrame()
    {
        if (ZonePlayer.OwnCharacter is { } own && CharacterDouble.Of(own) is { } look)
        {
            if (DataManager.Instance.GetItemData(CostumeId) is { } costume)
                look = look with { ModelId = costume.modelId, CostumeId = CostumeId };
            if (look != _look)
                Make(look);
        }
        if (_figure != null && Page != null)
            _figure.Object.SetActive(MathF.Abs(Page.Transform.InversePoint(Transform.Position).X) < Slack);
    }

    void Make(CharacterDouble look)
    {
        if (_figure != null)
            Destroy(_figure.Object);
        _look = look;
        _figure = look.Make(Object);
        if (_figure == null)
            return;
        _figure.SetBattleAniState(false, weaponAni: false, forceset: true, skipAni: false);
        _figure.Object.SetLayerDeep(VYRExtensions.idxLayerUI);
        UIModelViewer.ForceDetail(_figure.Object, 0);
        float height = GetComponent<Widget>()!.Height;
        _figure.Transform.LocalPosition = new(0, -height / 2, 0);
        _figure.Transform.LocalAngles = new(0, Turn, 0);
        _figure.Transform.LocalScale = new Vector3(Scale * height);
    }
}
