using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Lists, trees and models in a window with tabs.</summary>
public sealed class WindowSample : UITabWindow
{
    const int Rows = 10_000;

    protected override void OnInit()
    {
        FillList(GetUIEventObject<UIReuseGrid>("grid_list")!);
        FillTree(GetUIEventObject("grid_tree")!.Object);
        DataManager.Instance.AddLoader(new LoaderModel { _modelDataDict = new() { [1] = new NonPlayerModelData { ModelingFileName = "models/pc_magic_f" } } }, 0);
        DataManager.Instance.InitLoaderInstance();
        base.OnInit();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
        else if (key.StartsWith("btn_tab", StringComparison.Ordinal))
            base.OnUIEvent(key, type, uiEvent);
    }

    protected override void OnTabOpenAction(string key, int index, eTabType type)
    {
        base.OnTabOpenAction(key, index, type);
        if (index == 3)
            GetUIEventObject<UIModelViewer>("obj_model")!.SetModel(1);
    }

    static void FillList(UIReuseGrid grid)
    {
        grid.GetDataCount = static () => Rows;
        grid.GridInit();
        for (var i = 0; i < grid.MaxCellList; i++)
            grid.AddCard(NewCard());
        grid.UpdateAllCellData();
    }

    static void FillTree(SceneObject grid)
    {
        var tree = grid.AddComponent<UIEventTreeObject>();
        tree.Init();
        for (var i = 0; i < 12; i++)
        {
            var card = (CardSample)UIManager.Instance.CreateUI("gallery/CardTreeSample", parent: null, nameof(CardSample), init: true)!;
            card.SetData(i);
            short depth = (i % 4) switch { 0 => 0, 3 => 2, _ => 1 };
            tree.SetTreeCard(depth, card, i % 2 == 0 ? eTreeCardStateType.Plus : eTreeCardStateType.Leaf);
        }
        tree.UpdateTreeGrid();
    }

    static CardSample NewCard() => UIManager.Instance.CreateUI<CardSample>("gallery/CardSample")!;
}
