using Orvane.UI;

namespace Orvane.Social;

public interface ISocialTabComponent : ITabComponent;
