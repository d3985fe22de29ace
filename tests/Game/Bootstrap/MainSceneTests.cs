using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Game.Tests.Bootstrap;

public class MainSceneTests
{
    [Fact]
    public void Destroyed_canvases_leave_the_list()
    {
        using var game = new TestGame();
        using var canvases = new ActiveCanvasesContainer();
        var (menu, popups) = (new Node("Menu").Add<Canvas>(), new Node("Popups").Add<Canvas>());
        canvases.AddCanvas(menu);
        canvases.AddCanvas(popups);
        canvases.AddCanvas(menu);
        EngineObject.DestroyNow(menu.Node);
        Assert.Same(popups, Assert.Single(canvases.GetCanvasesAndRaycasts()).Canvas);
    }

    [Fact]
    public void The_gameplay_chooses_the_quality_and_the_scale_stays_in_reach()
    {
        using var game = new TestGame();
        var useCases = new UseCaseProvider();
        useCases.RegisterUseCase(typeof(IQualitySettingsSelection), typeof(TestQuality));
        Orl.AddInterface<IUseCaseProvider>(useCases);
        var (level, scale) = (Quality.Level, Quality.RenderScale);
        try
        {
            using var quality = new HardwareQualityChange();
            Assert.Equal(0, quality.SelectedQualityLevel);
            quality.SetRenderScale(0.5f);
            Assert.Equal(0.5f, quality.CurrentRenderScale);
            quality.SetRenderScale(3);
            Assert.Equal(2, quality.CurrentRenderScale);
            Assert.Single(TestGame.Logged(LogSeverity.Warning));
        }
        finally
        {
            (Quality.Level, Quality.RenderScale) = (level, scale);
        }
    }
}
