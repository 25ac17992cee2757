using System.Net;
using Gildbrook.Content;
using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Tests.Services.Social;

public sealed class ProfilePhotoTests
{
    [Theory]
    [InlineData("", "1234", "")]
    [InlineData("https://pictures.example", "", "")]
    [InlineData("https://pictures.example", "1234", "user_1234")]
    [InlineData("https://pictures.example", "../Wilma: 1", "user_82fc00f539b6d888aae23752116c819d")]
    public void A_picture_of_the_social_network_is_shown_where_there_is_one(string service, string uid, string shown)
    {
        var files = new MemoryFiles();
        using var network = new Network();
        using var app = new App(new AppOptions { CacheFiles = files, Web = network });
        ProfilePhoto.ServiceAddress = service;
        var image = new Image();
        var photo = new ProfilePhoto();
        app.Scenes.Add(new Box("Picture") { image, photo });
        photo.GetImage(uid);
        app.Advance(0.1);
        Assert.Equal(shown, image.PictureName);

        // The row shows another member before the reply arrives.
        photo.GetImage("777");
        photo.GetImage("");
        app.Advance(0.1);
        Assert.Equal("", image.PictureName);
    }

    private sealed class Network : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage(
                request.RequestUri!.AbsolutePath.EndsWith("/picture", StringComparison.Ordinal)
                    ? HttpStatusCode.OK
                    : HttpStatusCode.NotFound)
            {
                Content = new ByteArrayContent(File.ReadAllBytes(Path.Combine(ContentFolder.Path, "sale_tag.png"))),
            });
    }
}
