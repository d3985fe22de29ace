namespace Orvane.BusinessLogic;

/// <summary>Tells the player what this version has brought.</summary>
public interface IWhatIsNewInCouponsUseCase : IDisposable
{
    /// <returns>Whether something was shown.</returns>
    Task<bool> ShowWhatIsNewPopup();
}

/// <summary>This version has nothing to tell.</summary>
[AutoRegisterUseCase]
public sealed class WhatIsNewDialogUseCase : OrvaneUseCase, IWhatIsNewInCouponsUseCase
{
    public Task<bool> ShowWhatIsNewPopup() => Task.FromResult(false);
}
