namespace VYRClient;

/// <summary>Creates integer keys, and reuses released keys. Keys can be negative, but not 0.</summary>
public class KeyBox
{
    readonly Queue<int> keyQueue = new();
    readonly uint buffer;
    readonly int limit;
    int count;

    /// <param name="reserveSize">number of keys that the constructor creates</param>
    /// <param name="bufferSize">number of keys to add whenever no more than this number are left</param>
    /// <param name="limitSize">upper limit: all keys are smaller</param>
    public KeyBox(uint reserveSize, uint bufferSize, int limitSize)
    {
        InitKeyBox();
        limit = limitSize;
        buffer = bufferSize;
        CreateKeys(reserveSize);
    }

    public void InitKeyBox()
    {
        count = int.MinValue;
        keyQueue.Clear();
    }

    [PublicAPI]
    public void UpdateBuffer()
    {
        if (keyQueue.Count <= buffer)
            CreateKeys(buffer);
    }

    [PublicAPI]
    public int PopKey()
    {
        UpdateBuffer();
        return keyQueue.Dequeue();
    }

    [PublicAPI] public void PushKey(int key) => keyQueue.Enqueue(key);

    [PublicAPI] public void Flush() { }

    void CreateKeys(uint number)
    {
        for (var i = 0u; i < number && count < limit - 1; i++)
        {
            count++;
            // Skips 0, which is not a valid key.
            if (count != 0)
                keyQueue.Enqueue(count);
        }
    }
}
