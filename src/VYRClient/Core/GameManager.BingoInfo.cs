namespace VYRClient;

public partial class GameManager
{
    /// <summary>The state of the bingo event. Those who show it hear of changes once a frame.</summary>
    public sealed class BingoInfo
    {
        /// <summary>The eleven rewards of a board.</summary>
        public static readonly int AllRewardGotBitFlag = 2047;

        bool _changed;

        /// <summary>A bit for each reward that the player has.</summary>
        public int rewardGainBitFlags { get; set => Change(ref field, value); }

        /// <summary>A bit for each reward that the player may take.</summary>
        public int rewardConditionCompleteBitFlags { get; set => Change(ref field, value); }
        public int decisionPoint { get; set => Change(ref field, value); }

        public bool isBingoTime { get; set; }

        public Action? onChanged;

        public bool IsGotAllReward() => (rewardGainBitFlags & AllRewardGotBitFlag) == AllRewardGotBitFlag;

        public void Update()
        {
            if (!_changed)
                return;
            _changed = false;
            onChanged?.Invoke();
        }

        void Change(ref int field, int value)
        {
            field = value;
            _changed = true;
        }
    }
}
