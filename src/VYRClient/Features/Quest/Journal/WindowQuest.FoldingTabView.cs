using System.Collections;
using Engine;

namespace VYRClient;

public partial class WindowQuest
{
    /// <summary>A page with groups of cards. At most one group is unfolded.</summary>
    public abstract class FoldingTabView<TMain, TSub>(WindowQuest parentWindow) : TabView(parentWindow) where TMain : FoldingCard where TSub : UICard
    {
        const int PoolSize = 10;

        /// <summary>Groups from top to bottom, each with the cards that it unfolds.</summary>
        protected readonly OrderedDictionary<TMain, List<TSub>> _questSubCardDic = [];
        Grid _questListGrid = null!;
        ScrollView _questListView = null!;

        protected IEnumerable<TMain> _questMainCards => _questSubCardDic.Keys;
        protected TMain? _selectedQuestMainCard { get; private set; }

        protected void InitList(string gridKey)
        {
            _questListGrid = _parentWindow.GetUIEventObjectMust<Grid>(gridKey);
            _questListView = _questListGrid.GetInParents<ScrollView>()!;
            CardPool.Create<TMain>(PoolSize, static card => card.PushPool());
            CardPool.Create<TSub>(PoolSize, static card => card.PushPool());
        }

        protected void DeleteAllQuestCard()
        {
            foreach (var (card, subCards) in _questSubCardDic)
            {
                CardPool.PushAll(subCards);
                ResourceManager.PushType(card);
            }
            _questSubCardDic.Clear();
            _selectedQuestMainCard = null;
        }

        /// <summary>Appends an empty, folded group.</summary>
        protected TMain AddMainCard()
        {
            var card = Place<TMain>();
            card.EventSelect = tapped => OnSelectQuestCardMain((TMain)tapped);
            card.Show();
            card.SetFoldState(FoldingCard.FoldState.Fold);
            _questSubCardDic.Add(card, []);
            return card;
        }

        /// <summary>Appends a card to <paramref name="group"/>, which must be the last group of the list.</summary>
        protected TSub AddSubCard(TMain group)
        {
            var card = Place<TSub>();
            card.Show();
            _questSubCardDic[group].Add(card);
            return card;
        }

        /// <param name="isForceUnFold">true to unfold the card, false to toggle it as a tap does</param>
        protected virtual void OnSelectQuestCardMain(TMain card, bool isForceUnFold = false)
        {
            if (_selectedQuestMainCard != null && _selectedQuestMainCard != card)
                _selectedQuestMainCard.SetFoldState(FoldingCard.FoldState.Fold);
            _selectedQuestMainCard = card;
            if (isForceUnFold)
                card.SetFoldState(FoldingCard.FoldState.UnFold);
            else
                card.ToggleFoldState();
            OnChangedFold();
        }

        /// <summary>Shows the sub-cards of the unfolded group, and hides all others.</summary>
        protected void OnChangedFold()
        {
            foreach (var (card, subCards) in _questSubCardDic)
                subCards.ForEach(sub => SetListed(sub, card.IsShow && card.foldState == FoldingCard.FoldState.UnFold));
            _questListGrid.Reposition();
            _questListView.UpdateScrollbars(recalculateBounds: true);
            // Scrolls back if the list is now shorter than its scroll position.
            _questListView.RestrictWithinBounds(instant: false);
        }

        /// <summary>Scrolls to a cell one frame later, when the list has its new size.</summary>
        protected void ScrollTo(int cell)
        {
            if (_parentWindow.IsActiveAndEnabled)
                _parentWindow.StartCoroutine(Scroll());

            IEnumerator Scroll()
            {
                yield return null;
                _questListView.ResetPosition();
                _questListView.SetBeginGridCellForShow(cell);
            }
        }

        protected static void SetListed(UICard card, bool isListed)
        {
            if (isListed && !card.IsShow)
                card.Show();
            else if (!isListed && card.IsShow)
                card.Hide();
        }

        T Place<T>() where T : UICard
        {
            var card = ResourceManager.PopType<T>();
            card.RevertDepths();
            card.SetUIParent(_questListGrid.Object, setAnchor: false);
            return card;
        }
    }
}
