using VYRShareLib;

namespace VYRClient;

public partial class BGMManager
{
    /// <summary>The music of one priority, played in an endless loop.</summary>
    public sealed class BGMTrack
    {
        readonly List<int> playlist = [], playOrder = [];
        /// <summary>Despite its name, the index in playOrder of the next piece.</summary>
        int lastPlay;

        public int NumberOfBGMs => playlist.Count;

        /// <returns>False if the playlist has not changed. <paramref name="order"/> is then ignored.</returns>
        public bool SetTrack(IReadOnlyList<int>? list, BGMPlayOrder order = BGMPlayOrder.None)
        {
            if (playlist.SequenceEqual(list ?? []))
                return false;
            SetData(list, order);
            return true;
        }

        public void SetData(IReadOnlyList<int>? list, BGMPlayOrder order)
        {
            playlist.Clear();
            playOrder.Clear();
            lastPlay = 0;
            if (list is null)
                return;
            playlist.AddRange(list);
            playOrder.AddRange(list);
            if (order == BGMPlayOrder.Random)
                ListUtil.Shuffle(playOrder);
            else if (order == BGMPlayOrder.RandomStart && list.Count > 0)
                lastPlay = ThreadSafeRandom.Instance.Next(list.Count);
        }

        public int FindNextBGM()
        {
            if (playOrder.Count == 0)
                return 0;
            var nextIndex = lastPlay; // despite its name, lastPlay is the index that plays next
            lastPlay = (nextIndex + 1) % playOrder.Count;
            return playOrder[nextIndex];
        }
    }
}
