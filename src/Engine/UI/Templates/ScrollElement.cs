using System.Numerics;

namespace Engine;

/// <summary>"scroll": a clipped area whose content scrolls, with a scroll bar; "across" scrolls it sideways.</summary>
sealed class ScrollElement : UITemplateElement
{
    private protected override bool Knows(string attribute) => attribute is "across" or "bar";

    private protected override Component Fill(TemplateBuild build, TemplateNode node, UILayoutNode item)
    {
        const float barWidth = 6, barInset = 8, barDistance = 6;
        item.FillsByDefault = true;
        item.Panel = item.Object.AddComponent<Panel>();
        item.Panel.Clips = true;
        item.Panel.Depth = 1;
        var across = node.Get("across") == "1";
        // Content begins at the top, or at the left.
        item.ChildrenAt = across ? Pivot.Left : Pivot.Top;
        // Only the edges at which content scrolls in and out are soft.
        item.Panel.ClipSoftness = across ? new Vector2(6, 0) : new Vector2(0, 6);
        item.Pad = new Edges(item.Panel.ClipSoftness.X, item.Panel.ClipSoftness.Y, item.Panel.ClipSoftness.X, item.Panel.ClipSoftness.Y);
        item.Object.AddComponent<TouchArea>();
        var view = item.Object.AddComponent<ScrollView>();
        view.Movement = across ? ScrollMovement.Horizontal : ScrollMovement.Vertical;
        if (node.Get("bar") == "0" || item.Object.Transform.Parent is not { } parent)
            return view;
        var track = new SceneObject(item.Object.Name + "_bar", parent.Object) { Layer = item.Object.Layer }.AddComponent<Sprite>();
        track.Depth = UILayoutNode.NextDepth++;
        track.SpriteName = "scroll_back";
        // The view fades its bar in once it has something to scroll.
        track.Alpha = 0;
        track.Object.AddComponent<TouchArea>().Margin = 12;
        var thumb = new SceneObject("thumb", track.Object) { Layer = item.Object.Layer }.AddComponent<Sprite>();
        thumb.Depth = UILayoutNode.NextDepth++;
        thumb.SpriteName = "scroll_thumb";
        var bar = track.Object.AddComponent<ScrollBar>();
        if (across)
            view.HorizontalScrollBar = bar;
        else
        {
            bar.Direction = FillDirection.Down;
            view.VerticalScrollBar = bar;
        }
        item.ScrollTrack = track;
        item.ScrollTrackAt = across ? Pivot.Bottom : Pivot.Right;
        item.Placed = size =>
        {
            track.SetSize(across ? size.X - 2 * barInset : barWidth, across ? barWidth : size.Y - 2 * barInset);
            thumb.SetSize(track.Width, track.Height);
            var beside = across ? new Vector3(0, -size.Y / 2 - barDistance, 0) : new Vector3(size.X / 2 + barDistance, 0, 0);
            track.Transform.LocalPosition = item.Object.Transform.LocalPosition + beside;
            // Fits the thumb to the track, which has its size only now.
            bar.Foreground = thumb;
        };
        return view;
    }
}
