namespace VYRClient;

/// <summary>Hands out signed keys, never 0, and reuses those that come back.</summary>
public class KeyBox
{
    readonly Queue<int> keyQueue = new();
    readonly uint buffer;
    readonly int limit;
    int count;

    /// <param name="reserveSize">how many keys are made at once</param>
    /// <param name="bufferSize">how many are made each time they run low</param>
    /// <param name="limitSize">keys stay below it</param>
    public KeyBox(uint reserveSize, uint bufferSize, int limitSize)
    {
        InitKeyBox();
        limit = limitSize;
        buffer = reserveSize;
        UpdateBuffer();
        buffer = bufferSize;
    }

    public void InitKeyBox()
    {
        count = int.MinValue;
        keyQueue.Clear();
    }

    public void UpdateBuffer()
    {
        if (keyQueue.Count > buffer)
            return;
        for (var i = 0u; i < buffer && count < limit - 1; i++)
        {
            if (++count != 0)
                keyQueue.Enqueue(count);
        }
    }

    public int PopKey()
    {
        UpdateBuffer();
        return keyQueue.Dequeue();
    }

    public void PushKey(int key) => keyQueue.Enqueue(key);

    public void Flush() { }
}
