namespace VYRClient;

/// <summary>Creates keys from 1 on, and reuses released keys.</summary>
public class KeyBoxU
{
    readonly Queue<uint> keyQueue = new();
    readonly uint buffer;
    readonly uint limit;
    uint count;

    /// <param name="reserveSize">number of keys that the constructor creates</param>
    /// <param name="bufferSize">when this many keys or fewer are left, the same number is added</param>
    /// <param name="limitSize">upper limit: all keys are smaller</param>
    public KeyBoxU(uint reserveSize, uint bufferSize, uint limitSize)
    {
        InitKeyBox();
        limit = limitSize;
        buffer = bufferSize;
        CreateKeys(reserveSize);
    }

    public void InitKeyBox()
    {
        count = 0;
        keyQueue.Clear();
    }

    [PublicAPI]
    public void UpdateBuffer()
    {
        if (keyQueue.Count <= buffer)
            CreateKeys(buffer);
    }

    [PublicAPI]
    public uint PopKey()
    {
        UpdateBuffer();
        return keyQueue.Dequeue();
    }

    [PublicAPI] public void PushKey(uint key) => keyQueue.Enqueue(key);

    [PublicAPI] public int GetKeyCount() => keyQueue.Count;

    [PublicAPI] public void Flush() { }

    void CreateKeys(uint number)
    {
        for (var i = 0u; i < number && count + 1 < limit; i++)
        {
            count++;
            keyQueue.Enqueue(count);
        }
    }
}
