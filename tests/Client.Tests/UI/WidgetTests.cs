/*
 * Checks single widgets inside a popup whose template each test writes as text. Make stores the
 * text, creates the popup and shows it; the test then finds the widget by key or by type, operates
 * it, and compares texts, layers or positions. Models come from written templates too, which
 * GiveModels connects with model ids. Scrolling, turning and loading take time, so tests let
 * frames or seconds pass before they compare.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class WidgetTests : UIGame
{
    /// <summary>
    /// Each call overwrites the same path, so the popups share one class and differ only in their
    /// content.
    /// </summary>
    static UIBase Make(string xml)
    {
        Written["Test/PopupProbe"] = xml;
        var popup = UI.CreateUI("Test/PopupProbe", parent: null, className: null, init: true)!;
        popup.Show();
        return popup;
    }

    [Fact]
    public void UIStat_shows_a_card_for_each_stat_and_hides_spare_cards()
    {
        var popup = Make("""<ui w="800" h="600"><grid key="grid" cell="420x44" line="4"><comp class="UIStat" uiGrid="#grid"/></grid></ui>""");
        var list = popup.GetInChildren<UIStat>()!;
        var grid = popup.GetUIEventObject<Grid>("grid")!;
        list.stat1 = new Stat { statDict = { [eStat.Dmg] = 10, [eStat.DmgMin] = 1, [eStat.DmgMax] = 4, [eStat.Def] = 7, [eStat.Str] = 3 } };
        list.itemCategory = 3;
        // With false, the list creates no cards although its stats are already set.
        list.RefreshStatusInfo(false);
        Assert.Equal(0, grid.ChildCount);
        list.RefreshStatusInfo(true);
        // Five stats give three cards, because the damage stats share the one that shows 13.
        Assert.Equal("CardStat00 7|CardStat01 13|CardStat02 3", Shown());
        // The grid holds one card more than Shown lists. This spare card is hidden, not deleted.
        Assert.Equal(4, grid.ChildCount);
        var rows = new List<InventoryManager.stStatusUIData> { new() { statusName = "a", value1 = 5 } };
        list.SetStatusList(rows);
        // The same list is passed twice to show that the method neither adds to the caller's rows
        // nor empties them.
        list.SetStatusList(rows);
        Assert.Equal(("CardStat00 5", 1), (Shown(), rows.Count));

        string Shown() => string.Join('|', UIBase.GetCards<CardStat>(grid).Select(card => $"{card.Object.Name} {card.GetLabel("lbl_value")}"));
    }

    /// <summary>
    /// Makes model 7 known as a non-player character and model 8 as a pet. Other ids, such as 5,
    /// stay unknown.
    /// </summary>
    static void GiveModels()
    {
        DataManager.Instance.AddLoader(new LoaderModel
        {
            _modelDataDict = new() { [7] = new NonPlayerModelData { ModelingFileName = "ui/Test/Model" } },
            _modelPetDataDict = new() { [8] = new ModelPetData { ModelingFileName = "ui/Test/Late" } },
        }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    [Fact]
    public void UIModelViewer_restores_the_layers_of_a_model_that_it_has_shown()
    {
        // The two objects have different layers, so the viewer cannot restore them with a single
        // value for the whole model.
        Written["Test/Model"] = """<obj name="figure" layer="CharacterMesh"><obj name="hand" layer="Default"/></obj>""";
        GiveModels();
        var viewer = Make("""<ui w="800" h="600"><obj key="model" w="400" h="400" touch="1"><comp class="UISpinWithMouse" minAngle="30" maxAngle="45"/><comp class="UIModelViewer"/></obj></ui>""").GetInChildren<UIModelViewer>()!;
        Frames(1);
        // An unknown id loads nothing, and the viewer keeps reporting 0.
        viewer.SetModel(5);
        Assert.Equal(0, viewer.LoadedModelID);
        viewer.SetDefaultPCModelSetting();
        viewer.SetModel(7);
        Until(() => viewer.LoadedModelID == 7);
        var figure = viewer.modelContainer.Transform.Children[0];
        Assert.Equal(7, viewer.LoadedModelID);
        Assert.Equal(Layers.UI, figure.Object.Layer);
        Assert.Equal(Layers.UI, figure.Children[0].Object.Layer);
        Assert.Equal(200f, figure.LocalScale.X);
        Assert.Equal(-180f, figure.LocalPosition.Y);

        figure.LocalAngles = Vector3.Zero;
        // The limits apply to opposite directions: this turn ends at minAngle, 30 degrees, and the
        // next one at maxAngle, -45 degrees. The latter is compared as (-45 + 360) % 360 = 315, so
        // that either notation of the angle passes.
        viewer.spin!.destPos = new Vector2(20, 0);
        Seconds(1);
        Assert.Equal(30, figure.LocalAngles.Y, 0.1f);
        viewer.spin.destPos = new Vector2(-40, 0);
        Seconds(1);
        Assert.Equal(315, (figure.LocalAngles.Y + 360) % 360, 0.1f);

        // The wheel moves the camera from the whole figure to its face.
        viewer.spin.targetCamera = new SceneObject("camera").Transform;
        viewer.spin.nearPos = new Vector3(0, 0, 1);
        viewer.spin.headPos = new Vector3(0, 2, 5);
        viewer.spin.ResetAngle();
        Frames(1);
        // The wheel acts on the widget under the pointer, so the pointer has to be placed first.
        Input.FeedPointer(RunCommands.CenterOf(viewer.spin.GetComponent<Widget>()!));
        Input.FeedWheel(8);
        Frames(2);
        Assert.Equal(new Vector3(0, 2, 5), viewer.spin.targetCamera.LocalPosition);

        // Deactivating the viewer gives the model back. Models are pooled, so one that kept the UI
        // layer would be wrong for its next user.
        viewer.Object.SetActive(false);
        Assert.Equal((0, Layers.CharacterMesh, Layers.Default), (viewer.LoadedModelID, figure.Object.Layer, figure.Children[0].Object.Layer));
    }

    [Fact]
    public void UIModelViewer_ignores_a_model_that_loads_after_a_newer_choice()
    {
        Written["Test/Model"] = """<obj name="figure"/>""";
        Written["Test/Late"] = """<obj name="late"/>""";
        GiveModels();
        var viewer = Make("""<ui w="800" h="600"><obj key="model" w="400" h="400"><comp class="UIModelViewer"/></obj></ui>""").GetInChildren<UIModelViewer>()!;
        Frames(1);
        viewer.SetModel(7);
        Until(() => viewer.LoadedModelID == 7);
        var figure = viewer.modelContainer.Transform.Children[0];
        // Model 8 is still loading when the next call asks for 7 again. Its late arrival must
        // neither replace the figure nor add a second child.
        viewer.SetModel(8);
        // Model 7 is in the pool, and loads at once.
        viewer.SetModel(7);
        Assert.Equal(7, viewer.LoadedModelID);
        Seconds(1);
        Assert.Same(figure, Assert.Single(viewer.modelContainer.Transform.Children));
    }

    [Fact]
    public void A_chat_field_can_refuse_to_be_selected_by_a_press()
    {
        var popup = Make("""<ui w="800" h="600"><obj key="chat" w="400" h="60" touch="1"><comp class="UIChatInput"/></obj></ui>""");
        var field = popup.GetUIEventObject<UIChatInput>("chat")!;
        var refusals = 0;
        // True means that the press is refused. OnEventSelect is then called instead of a
        // selection, while ShowKeyboard selects the field without regard to the condition.
        field.OnEventCondition = () => true;
        field.OnEventSelect = () => refusals++;
        Press(popup, "chat");
        Assert.Equal((1, false), (refusals, field.IsSelected));
        field.ShowKeyboard();
        Assert.True(field.IsSelected);
    }

    /// <summary>
    /// Rows are 100 high and the view 600, so 20 rows scroll by at most 2000 - 600 = 1400. Child 10
    /// has its centre at 1050, which gives 1050 - 300 = 750. Child 18 would need 1550 and stops at
    /// 1400, child 1 would need -150 and stops at 0, and four rows do not fill the view at all.
    /// </summary>
    [Theory]
    [InlineData(1, 20, 0)]
    [InlineData(10, 20, 750)]
    [InlineData(18, 20, 1400)]
    [InlineData(3, 4, 0)]
    public void Centring_a_child_stops_at_the_ends_of_the_list(int at, int count, float scrolled)
    {
        var popup = Make($"""
            <ui w="800" h="800"><scroll name="view" w="400" h="600" bar="0"><grid key="grid" cell="100x100" line="1">{string.Concat(Enumerable.Repeat("<obj w=\"90\" h=\"90\"/>", count))}<comp class="UICenterOnChild2"/></grid></scroll></ui>
            """);
        var grid = popup.GetUIEventObject<Grid>("grid")!;
        var view = popup.GetInChildren<ScrollView>()!;
        var start = view.Transform.LocalPosition.Y;
        Assert.True(popup.GetInChildren<UICenterOnChild2>()!.CenterOn(grid.ChildAt(at)!));
        Seconds(2);
        Assert.Equal(scrolled, view.Transform.LocalPosition.Y - start, 7f);
    }

    /// <summary>
    /// The card goes to the top of the view, not to its centre: card 10 gives 10 * 100 = 1000. Card
    /// 19 would need 1900, but the list ends at 1400.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 1000)]
    [InlineData(19, 1400)]
    public void A_list_scrolls_to_a_card(int at, float scrolled)
    {
        Written["Test/CardProbe"] = """<card w="100" h="100"/>""";
        var popup = Make("""<ui w="800" h="800"><scroll name="view" w="400" h="600" bar="0"><grid key="grid" cell="100x100" line="1"/></scroll></ui>""");
        var grid = popup.GetUIEventObject<Grid>("grid")!;
        var view = popup.GetInChildren<ScrollView>()!;
        for (var i = 0; i < 20; i++)
        {
            var card = UI.CreateUI<CardProbe>("Test/CardProbe")!;
            card.SetUIParent(grid.Object, false);
            card.Show();
        }
        // The cards need their places in the grid before the view can measure its content and
        // return to the start.
        grid.Reposition();
        view.ResetPosition();
        UIBase.GetCard(grid, at)!.RestrictWithinScrollViewBounds();
        Seconds(2);
        Assert.Equal(scrolled, view.Transform.LocalPosition.Y, 13f);
    }

    [Fact]
    public void A_price_set_in_OnInit_is_laid_out_correctly()
    {
        Written["Test/WindowFilled"] = """<ui w="800" h="600"><price label="lbl" pack="end" w="300" h="40"/></ui>""";
        UI.ShowUI("Test/WindowFilled");
        Frames(2);
        var window = UI.GetUI("Test/WindowFilled")!;
        // The coin has to end before the text begins. A layout made before the text was set would
        // let them overlap.
        Assert.True(window.GetInChildren<PriceTag>()!.GetInChildren<Sprite>()!.WorldCorners.LowerRight.X < window.GetUIEventObject<Label>("lbl")!.WorldCorners.LowerLeft.X);
    }

    /// <summary>
    /// The side is a fraction of the row's width. The same fraction of coin and text together must
    /// fall on that point: the left ends for 0, the middles for 0.5, the right ends for 1.
    /// </summary>
    [Theory]
    [InlineData("center", 0.5f)]
    [InlineData("start", 0)]
    [InlineData("end", 1)]
    public void The_coin_stays_beside_a_price_of_any_length(string pack, float side)
    {
        var popup = Make($"""<ui w="800" h="600"><price label="lbl" pack="{pack}" w="300" h="40"/></ui>""");
        var label = popup.GetUIEventObject<Label>("lbl")!;
        var coin = popup.GetInChildren<PriceTag>()!.GetInChildren<Sprite>()!;
        foreach (var text in (string[])["5", "123,456,789"])
        {
            label.Text = text;
            var left = coin.WorldCorners.LowerLeft;
            var end = label.WorldCorners.LowerRight;
            // Corners are in world units and widths in pixels. The coin's width is known in both,
            // so it serves as the scale.
            var unit = coin.WorldCorners.LowerRight.X - left.X;
            // The whole consists of the coin, a gap of 8 and the text, whatever the length of the
            // text.
            Assert.Equal(coin.Width + 8 + label.Width, (end.X - left.X) / unit * coin.Width, 1f);
            var row = popup.GetInChildren<PriceTag>()!.GetComponent<Widget>()!.WorldCorners;
            Assert.Equal(float.Lerp(row.LowerLeft.X, row.LowerRight.X, side), float.Lerp(left.X, end.X, side), unit / 16);
        }
    }
}
