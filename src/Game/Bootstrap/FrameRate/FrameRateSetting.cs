using Orvane.Engine;
using Orvane.Framework.FrameRate.UseCase;

namespace Orvane.Framework.FrameRate.UseCase
{
    public interface IChangeFrameRate
    {
        void SetFrameRate(int framesPerSecond);
    }
}

namespace Orvane.Framework.FrameRate.Service
{
    [AutoRegister]
    public class FrameRateSetting : OrvaneObject, IChangeFrameRate
    {
        public void SetFrameRate(int framesPerSecond) => GameTime.TargetFrameRate = framesPerSecond;
    }
}
