/*
 * Builds one scene of windows, labels and a reused list, and prints the mean time and allocated
 * bytes of a frame for several kinds of change. Run creates the widgets through Add and the list
 * through AddList, then hands Measure a function that changes the scene before each frame. The
 * cases share this scene and run in sequence, so a later case also carries the widgets and changes
 * that earlier ones left behind.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using VYRClient;

/// <summary>
/// Measures the UI's time per frame with 2,000 unchanged widgets, 100 labels that change, a window that fades or moves, and a long list that scrolls.
/// </summary>
static class UIBench
{
    const int Frames = 500;

    sealed class Painter : IGlyphPainter
    {
        /// <summary>
        /// Each painted glyph gets this same array of one byte per pixel, so painting creates no
        /// new coverage.
        /// </summary>
        readonly byte[] _coverage = new byte[20 * 24];

        public GlyphPicture Paint(in GlyphRequest request) => new(20, 24, 1, 20, _coverage);
    }

    public static void Run()
    {
        Clock.IsStepped = true;
        UIDrawing.GlyphPainter = new Painter();
        var root = new SceneObject("UIRoot");
        root.AddComponent<UIRoot>();
        new SceneObject("Camera", root).AddComponent<UICamera>();
        var layer = new SceneObject("WindowPanel", root).AddComponent<Panel>();
        layer.Depth = 2000;
        var texture = new Texture("picture", 1, 1, new byte[4]);
        Widget? window = null;
        // Makes 20 windows with 50 pictures and 50 labels each, which gives the 2,000 widgets.
        // After the loop, the variable holds the last window, the one that fades and moves below.
        for (var w = 0; w < 20; w++)
        {
            window = Add<Widget>(layer.Object, w, 0);
            for (var i = 0; i < 50; i++)
            {
                Add<TextureWidget>(window.Object, i, i * 2).MainTexture = texture;
                Add<Label>(window.Object, i, i * 2 + 1).Text = "강화 단계 " + i;
            }
        }
        var labels = root.AllInChildren<Label>().GetRange(0, 100);
        // The texts exist before measuring, so that the label case does not count the cost of
        // formatting them.
        string[] texts = [.. Enumerable.Range(0, 64).Select(i => $"남은 시간 {i:00}:{i * 7 % 60:00}")];

        Measure("2,000 widgets, nothing changes", 1, _ => { });
        Measure("100 labels change", 2, frame =>
        {
            // Label 5 shows text 5 in frame 0 and text 6 in frame 1, so each label changes in each
            // frame.
            for (var i = 0; i < labels.Count; i++)
                labels[i].Text = texts[(frame + i) % texts.Length];
        });
        Measure("a window of 100 widgets fades", 2, frame => window!.Alpha = 0.5f + frame % 50 / 100f);
        Measure("a window of 100 widgets moves", 2, frame => window!.Transform.LocalPosition = new Vector3(frame % 50, 0, 0));
        var (grid, view) = AddList(layer.Object, 10_000);
        Measure("a list of 10,000 entries scrolls", 2, _ => view.MoveRelative(new Vector3(0, 37, 0)));
        // By now the list has moved 600 times by 37 units, or 22,200 units. That is about 277
        // cells of height 80, so an index below 100 means that scrolling did not rebind the cells.
        if (grid.GetCell(0)!.DataIndex < 100)
            throw new InvalidOperationException("The list did not scroll");
        App.Reset();
    }

    /// <summary>A list entry whose texts exist in advance, so that scrolling does not allocate them.</summary>
    sealed class Card : UIReuseCard
    {
        static readonly string[] Names = [.. Enumerable.Range(0, 64).Select(i => $"항목 {i}")];

        public Label? Text;

        public override void SetData(int index)
        {
            DataIndex = index;
            Text!.Text = Names[index % Names.Length];
        }
    }

    static (UIReuseGrid, UIReuseScrollView) AddList(SceneObject layer, int count)
    {
        var panel = new SceneObject("list", layer).AddComponent<Panel>();
        panel.Depth = 1;
        panel.Clips = true;
        panel.ClipSize = new Vector2(600, 800);
        var view = panel.Object.AddComponent<UIReuseScrollView>();
        view.movement = UIReuseScrollView.Movement.Vertical;
        var grid = new SceneObject("grid", panel.Object).AddComponent<UIReuseGrid>();
        grid.m_cellWidth = 600;
        grid.m_cellHeight = 80;
        grid.GetDataCount = () => count;
        grid.Transform.LocalPosition = new Vector3(0, 400, 0);
        grid.GridInit();
        // Creates only as many cards as the grid asks for after GridInit, not one for each of the
        // 10,000 entries.
        for (var i = 0; i < grid.MaxCellList; i++)
        {
            var card = new SceneObject("card", grid.Object).AddComponent<Card>();
            card.Text = Add<Label>(card.Object, 0, 1);
            grid.AddCard(card);
        }
        grid.UpdateAllCellData();
        return (grid, view);
    }

    static T Add<T>(SceneObject parent, int place, int depth) where T : Widget, new()
    {
        var widget = new SceneObject("widget", parent).AddComponent<T>();
        // Places widgets in rows of ten: place 23 is column 3 of row 2, at x = -260 and y = -50.
        widget.Transform.LocalPosition = new Vector3(place % 10 * 180 - 800, place / 10 * 100 - 250, 0);
        widget.SetSize(160, 40);
        widget.Depth = depth;
        return widget;
    }

    static void Measure(string what, double limit, Action<int> change)
    {
        // Runs 100 frames before measuring, so that first-time work stays out of the result. The
        // frame number then starts again at 0.
        for (var i = 0; i < 100; i++)
            Step(i, change);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++)
            Step(i, change);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        // Counts this thread's allocations only. The integer division shows fewer than 500 bytes
        // over the 500 frames as 0.
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / Frames;
        Console.WriteLine($"{what,-34} {time,7:0.000} ms a frame (limit {limit}), {bytes} bytes allocated");
    }

    static void Step(int frame, Action<int> change)
    {
        // The change comes first, so that the frame that follows has to process it within the
        // measured time.
        change(frame);
        FrameLoop.Step(1f / 60);
        UIDrawing.Update();
    }
}
