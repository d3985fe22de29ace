using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Is given the text as it was stored.</summary>
public delegate void OnPlayerDataSavingEnd(string storedData);

/// <summary>Stores the text of the player's record, whatever it says.</summary>
public interface IRawDataAccess : IDisposable
{
    /// <summary>Stores it before the call returns.</summary>
    void Save(string data, OnPlayerDataSavingEnd? onEnd = null);

    /// <summary>Writes and packs the document beside the frames and then stores it, unless something newer was stored meanwhile.</summary>
    Task SaveLater(JsonObject document, OnPlayerDataSavingEnd? onEnd = null);

    /// <summary>Empty when nothing is stored.</summary>
    /// <exception cref="Exception">What is stored cannot be read.</exception>
    string Get();

    /// <summary>What is stored now, unpacked beside the frames.</summary>
    Task<string> GetLater() => Task.FromResult(Get());

    void Clear();

    /// <summary>Copies what is stored to a place where no save goes over it.</summary>
    void KeepAside();
}
