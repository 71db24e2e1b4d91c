/*
 * Uploads an archive file to the backend and downloads one into a file, without the Wire records
 * the other operations use. Each operation first asks MaySend, builds an HttpRequest from the
 * config, and hands it to Send from inside a Pending; a reader method then turns the HttpReply
 * into the result record. The two report trouble differently: a bad upload reply still ends in a
 * record with a code, while a bad download reply ends in a failed answer.
 */
#include "backend/operations/call.h"
#include "backend/wire/http_tools.h"
#include "engine/core/format.h"
#include "engine/core/secret.h"
#include "engine/system/files.h"

namespace game {

Pending<Res_UploadArchive> HalcyraSdk::UploadArchive(const std::string& userId, const std::string& filePath,
                                                     const std::string& fileName, const std::string& uploadCode) {
  if (!MaySend()) return NoRecord<Res_UploadArchive>();
  Log("### UploadArchive start reading archive file...");
  engine::HttpRequest request;
  // Building the request can throw, so the exception is carried out through NoRecord and the
  // caller meets it in the Pending.
  try {
    const TextMap parts{{"userId", userId}, {"projectId", config->projectId}, {"uploadCode", uploadCode}};
    request = HttpTools::Upload_Request(config->requestUrl + "v1/uploadArchive", filePath, fileName, parts,
                                        scene.clock.Local().ticks);
  } catch (const std::exception&) {
    return NoRecord<Res_UploadArchive>(std::current_exception());
  }
  Log("### UploadArchive start send request...");
  // The outer lambda takes the locals by reference and so must run before this method returns. The
  // inner one runs when the reply comes, which is why it holds its own userId.
  return Pending<Res_UploadArchive>([&](auto answer) {
    return Send(std::move(request),
                [this, answer, userId](const engine::HttpReply& reply) { answer(ReadUploadReply(reply, userId)); });
  });
}

// The reply is one line: the code, and at 200 "#" and the new upload code.
Res_UploadArchive HalcyraSdk::ReadUploadReply(const engine::HttpReply& reply, const std::string& userId) const {
  std::string line;
  if (HttpTools::IsSuccess(reply)) {
    Log("### UploadArchive start parse response...");
    // With no line break find_first_of gives npos, and substr then keeps the whole body.
    // "200#abc\r\n" becomes "200#abc".
    line = reply.body.substr(0, reply.body.find_first_of("\r\n"));
  } else {
    // Status 0 has no HTTP code to show, so the failure text is used; a 404 reads "HTTP 404".
    const std::string why = reply.status == 0 ? reply.failure : engine::Format("HTTP {0}", reply.status);
    Log("### UploadArchive error..." + engine::MaskedIn(why, userId));
  }
  Log("### UploadArchive close steam...");

  // A failed request leaves the line empty, so pieces[0] relies on Split giving at least one piece
  // even then.
  const auto pieces = engine::Split(line, '#');
  const std::optional<int> code = engine::Parse<int>(pieces[0]);
  Log("### UploadArchive res:" + (code ? engine::ToText(*code) : engine::Masked(pieces[0])) +
      (pieces.size() > 1 ? '#' + engine::Masked(pieces[1]) : ""));
  // "200" alone ends as code_100, since a success must bring an upload code; any other number
  // passes through with an empty one.
  if (!code || (code == Constants::code_200 && pieces.size() < 2)) {
    Log("### UploadArchive: the reply has no code, or no upload code");
    return {.code = Constants::code_100};
  }
  return {*code, code == Constants::code_200 ? std::string(pieces[1]) : ""};
}

Pending<Res_DownloadArchive> HalcyraSdk::DownloadArchive(const std::string& userId, const std::string& downloadPath,
                                                         const std::string& fileName) {
  if (!MaySend()) return NoRecord<Res_DownloadArchive>();
  TextMap parameters{{"projectId", config->projectId}, {"userId", userId}};
  engine::HttpRequest request = HttpTools::Download_Archive(config->requestUrl + "v1/downloadArchive", parameters);
  // Masked only after the request was built, so the server gets the real userId and the log does
  // not.
  parameters["userId"] = engine::Masked(userId);
  scene.log.Info("### sendContext:" + HttpTools::FormatPostParameters(parameters, "application/json"));

  return Pending<Res_DownloadArchive>([&](auto answer) {
    // The path is plain concatenation, so downloadPath must end with its own separator.
    return Send(std::move(request), [this, answer, userId, file = downloadPath + fileName](engine::HttpReply reply) {
      Res_DownloadArchive record;
      try {
        record = ReadDownloadReply(reply, file);
      } catch (const std::exception& error) {
        // The error text may hold the userId, so a new runtime_error with the masked text replaces
        // the original exception, whose type is lost.
        const std::string why = engine::MaskedIn(error.what(), userId);
        Log(why);
        return answer.Fail(std::make_exception_ptr(std::runtime_error(why)));
      }
      answer(std::move(record));
    });
  });
}

// The result is in the headers, whatever the HTTP status.
Res_DownloadArchive HalcyraSdk::ReadDownloadReply(const engine::HttpReply& reply, const std::string& file) const {
  if (reply.status == 0) throw std::runtime_error(reply.failure);
  const std::optional<int> code = engine::Parse<int>(reply.Header("code").value_or(""));
  if (!code) throw std::runtime_error("the archive's reply has no code");
  if (code != Constants::code_200) return {.code = *code};
  Log("### Download archive success.");
  // The body goes after what the file already holds: 10 bytes on disk and a 5 byte body leave 15.
  // Other codes return above and leave the file alone.
  engine::WriteFile(file, engine::ReadFile(file).value_or("") + reply.body);
  return {*code, reply.Header("uploadCode").value_or("")};
}

}  // namespace game
