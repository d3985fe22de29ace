namespace Orvane.Framework.Time.OrvaneDate.UseCases
{
    /// <summary>How far the application's time lies from the device's.</summary>
    public interface IOffset
    {
        TimeSpan Offset { get; }
        bool IsOffsetEnable { get; }
    }
}

namespace Orvane.Framework.Time.OrvaneDate.UseCases.Debug
{
    public interface ISetOffset
    {
        /// <summary>Reads it from the developer's file.</summary>
        void RefreshOffset();

        void ResetOffset();
        void AddToOffset(TimeSpan offset);
    }
}
