using Orvane.Engine;

namespace Orvane.Toolkit;

public interface IChangeFrameRate
{
    void SetFrameRate(int framesPerSecond);
}

[AutoRegister]
public class FrameRateSetting : OrvaneObject, IChangeFrameRate
{
    public void SetFrameRate(int framesPerSecond) => GameTime.TargetFrameRate = framesPerSecond;
}
