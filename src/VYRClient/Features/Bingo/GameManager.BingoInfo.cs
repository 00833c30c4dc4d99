using VYRShareLib;

namespace VYRClient;

public partial class GameManager
{
    /// <summary>The state of the bingo event. <see cref="onChanged"/> runs at most once a frame.</summary>
    public sealed class BingoInfo
    {
        /// <summary>All bits of <see cref="rewardGainBitFlags"/>: one for each of the eleven rewards of a board.</summary>
        public static readonly int AllRewardGotBitFlag = 2047;

        const int Unknown = -1;

        /// <summary>The item that pays for throwing the dice, and the number that one throw costs.</summary>
        public readonly record struct BingoDiceItemInfo(int itemID, int needCount);

        bool _changed;
        BingoDiceItemInfo _bingoDiceItemInfo = new(Unknown, 0);
        int _bingoDecisionDiceNeedCount = Unknown;

        /// <summary>A bit for each reward that the player has claimed.</summary>
        public int rewardGainBitFlags { get; set => Change(ref field, value); }

        /// <summary>A bit for each reward whose condition is met, also if the player has claimed it.</summary>
        public int rewardConditionCompleteBitFlags { get; set => Change(ref field, value); }
        public int decisionPoint { get; set => Change(ref field, value); }

        public bool isBingoTime { get; set; }

        public Action? onChanged;

        public bool IsGotAllReward() => (rewardGainBitFlags & AllRewardGotBitFlag) == AllRewardGotBitFlag;

        /// <summary>Returns the item that pays for throwing the dice. Its id is -1 without a bingo event.</summary>
        public BingoDiceItemInfo GetBingoDiceItemInfo()
        {
            if (_bingoDiceItemInfo.itemID == Unknown && FirstStep(eEventType.BingoItem) is { } row)
                _bingoDiceItemInfo = new BingoDiceItemInfo(row.exchangeItemID, row.eventValue);
            return _bingoDiceItemInfo;
        }

        /// <summary>Returns the cost in points of choosing the number on the dice; -1 without a bingo event.</summary>
        public int GetBingoDecisionDiceNeedCount()
        {
            if (_bingoDecisionDiceNeedCount == Unknown && FirstStep(eEventType.BingoPoint) is { } row)
                _bingoDecisionDiceNeedCount = row.eventValue;
            return _bingoDecisionDiceNeedCount;
        }

        public void Update()
        {
            if (!_changed)
                return;
            _changed = false;
            onChanged?.Invoke();
        }

        static WebEventData? FirstStep(eEventType eventType)
        {
            var data = DataManager.Instance;
            return data.loaderEvent?.GetSvrEvent(eventType) is null ? null : data.loaderWebEvent?.GetWebEventDatas(eventType).FirstOrDefault();
        }

        void Change(ref int field, int value)
        {
            field = value;
            _changed = true;
        }
    }
}
